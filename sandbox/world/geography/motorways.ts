/**
 * The motorways, each as its number and its way: points "longitude latitude", separated by "|". A point may carry
 * a name: "/" an exit, "+" a junction with other roads (written again without its position, it joins them),
 * "$" a toll barrier, where the tolled part begins or ends; a closing "€" says that the way begins tolled.
 */
export const motorways: readonly (readonly [string, string])[] = [
  [
    'Périphérique',
    '2.359 48.900 + Porte de la Chapelle | 2.386 48.901 | 2.400 48.889 | 2.413 48.866 + Porte de Bagnolet | 2.414 48.847 | 2.392 48.829 + Porte de Bercy | 2.362 48.817 | 2.345 48.816 + Porte d’Italie | 2.322 48.820 | 2.290 48.827 | 2.262 48.836 | 2.257 48.847 + Porte d’Auteuil | 2.270 48.871 | 2.281 48.879 + Porte Maillot | 2.303 48.895 | 2.330 48.901 | + Porte de la Chapelle',
  ],
  [
    'A1',
    '+ Porte de la Chapelle | 2.361 48.925 / Saint-Denis | 2.395 48.940 | 2.440 48.960 | 2.490 48.980 + Gonesse | 2.525 49.005 + Roissy | 2.548 49.060 | 2.566 49.130 | 2.615 49.195 / Senlis | 2.625 49.235 $ Chamant | 2.665 49.330 / Pont-Sainte-Maxence | 2.707 49.410 / Compiègne | 2.752 49.530 / Ressons | 2.800 49.640 | 2.822 49.715 / Roye | 2.862 49.800 | 2.873 49.868 + Estrées-Deniécourt | 2.880 49.940 / Péronne | 2.897 50.030 + Combles | 2.872 50.100 / Bapaume | 2.868 50.190 | 2.885 50.285 / Arras | 2.915 50.330 + Rœux | 2.935 50.352 $ Fresnes-lès-Montauban | 2.970 50.410 + Hénin-Beaumont | 2.982 50.500 / Carvin | 3.010 50.555 / Seclin | 3.065 50.605 + Lille Sud | 3.095 50.628 + Lille Est',
  ],
  [
    'A2',
    '+ Combles € | 3.020 50.070 | 3.145 50.140 + Graincourt | 3.190 50.165 / Cambrai | 3.275 50.235 | 3.310 50.268 $ Hordain | 3.420 50.320 | 3.500 50.342 + Valenciennes | 3.590 50.380 | 3.680 50.430 + Hensies',
  ],
  ['A3', '+ Porte de Bagnolet | 2.436 48.880 | 2.470 48.905 | 2.489 48.940 | + Gonesse'],
  [
    'A4',
    '+ Porte de Bercy | 2.430 48.818 | 2.475 48.816 + Joinville | 2.540 48.835 | 2.610 48.842 | 2.660 48.843 + Collégien | 2.780 48.860 / Marne-la-Vallée | 2.845 48.870 $ Coutevroult | 2.905 48.915 / Meaux | 3.030 48.960 | 3.190 49.020 / Montreuil-aux-Lions | 3.330 49.065 | 3.425 49.085 / Château-Thierry | 3.560 49.110 | 3.680 49.155 / Dormans | 3.850 49.195 | 3.960 49.240 + Reims Ouest | 4.030 49.238 / Reims Centre | 4.085 49.212 / Reims Sud | 4.170 49.130 | 4.315 49.035 + La Veuve | 4.430 49.030 | 4.600 49.050 | 4.780 49.075 | 4.890 49.075 / Sainte-Menehould | 5.070 49.085 / Clermont-en-Argonne | 5.230 49.095 | 5.385 49.105 / Verdun | 5.620 49.100 / Fresnes-en-Woëvre | 5.860 49.130 / Jarny | 6.030 49.190 | 6.180 49.213 + Hauconcourt | 6.265 49.165 / Metz Est | 6.480 49.125 / Boulay | 6.690 49.125 / Saint-Avold | 6.810 49.130 / Freyming | 6.930 49.065 / Puttelange | 7.000 49.030 / Sarreguemines | 7.080 48.930 / Sarre-Union | 7.200 48.800 / Phalsbourg | 7.320 48.770 | 7.400 48.765 / Saverne | 7.590 48.755 $ Schwindratzheim | 7.710 48.720 / Brumath | 7.748 48.650 + Reichstett | 7.735 48.590 + Strasbourg',
  ],
  [
    'A5',
    '2.520 48.615 + Lieusaint | 2.590 48.590 $ Les Éprunes | 2.670 48.575 / Melun | 2.830 48.490 | 2.950 48.425 / Montereau | 3.080 48.365 / Marolles | 3.210 48.300 | 3.350 48.250 + Sens | 3.620 48.255 / Vulaines | 3.850 48.235 | 4.020 48.230 / Troyes Centre | 4.120 48.225 / Troyes Sud | 4.195 48.245 + Montaulin | 4.430 48.165 / Magnant | 4.740 48.120 / Ville-sous-la-Ferté | 4.900 48.075 | 5.060 48.040 / Chaumont | 5.160 47.980 | 5.255 47.925 + Langres Nord',
  ],
  [
    'A6',
    '+ Porte d’Italie | 2.340 48.780 | 2.330 48.750 + Wissous | 2.360 48.700 | 2.375 48.675 / Savigny-sur-Orge | 2.395 48.640 | 2.415 48.615 + Évry | 2.450 48.580 / Corbeil-Essonnes | 2.490 48.540 / Le Coudray | 2.520 48.480 | 2.545 48.430 $ Fleury-en-Bière | 2.600 48.330 / Ury | 2.680 48.270 / Nemours | 2.735 48.190 + Dordives | 2.880 48.120 | 3.060 48.035 + Courtenay | 3.260 47.945 / Joigny | 3.420 47.890 | 3.520 47.850 / Auxerre Nord | 3.640 47.795 / Auxerre Sud | 3.770 47.740 | 3.890 47.660 / Nitry | 3.960 47.570 | 4.010 47.510 / Avallon | 4.160 47.460 | 4.300 47.425 / Bierre-lès-Semur | 4.440 47.350 | 4.560 47.270 + Pouilly-en-Auxois | 4.660 47.180 | 4.770 47.110 | 4.858 47.050 + Beaune | 4.860 47.000 / Beaune Sud | 4.845 46.900 | 4.833 46.815 / Chalon Nord | 4.838 46.755 / Chalon Sud | 4.872 46.650 | 4.898 46.570 / Tournus | 4.885 46.480 | 4.845 46.370 / Mâcon Nord | 4.822 46.330 + Mâcon | 4.800 46.255 / Mâcon Sud | 4.775 46.180 | 4.748 46.105 / Belleville | 4.742 46.040 | 4.735 45.975 $ Villefranche-Limas | 4.738 45.935 + Anse | 4.745 45.880 | 4.757 45.838 + Limonest | 4.775 45.795 / Écully | 4.805 45.765 | 4.826 45.749 + Lyon Perrache',
  ],
  [
    'A7',
    '+ Lyon Perrache | 4.822 45.725 | 4.842 45.702 / Pierre-Bénite | 4.848 45.670 | 4.838 45.640 / Solaize | 4.805 45.600 + Ternay | 4.822 45.565 | 4.868 45.530 / Vienne | 4.855 45.495 | 4.825 45.465 $ Vienne Reventin | 4.800 45.400 | 4.808 45.320 / Chanas | 4.818 45.240 | 4.838 45.160 | 4.865 45.080 / Tain-l’Hermitage | 4.878 45.005 + Pont-de-l’Isère | 4.876 44.960 / Valence Nord | 4.880 44.880 / Valence Sud | 4.855 44.810 | 4.818 44.745 / Loriol | 4.800 44.650 / Montélimar Nord | 4.795 44.560 | 4.778 44.475 / Montélimar Sud | 4.732 44.390 | 4.735 44.285 / Bollène | 4.760 44.200 | 4.785 44.130 + Orange | 4.860 44.060 | 4.890 43.985 / Avignon Nord | 4.905 43.890 / Avignon Sud | 4.990 43.840 | 5.030 43.815 / Cavaillon | 5.080 43.745 / Sénas | 5.100 43.665 / Salon Nord | 5.092 43.620 + Salon | 5.140 43.585 $ Lançon | 5.215 43.545 + Coudoux | 5.225 43.495 / Rognac | 5.255 43.440 / Vitrolles | 5.300 43.400 | 5.345 43.365 + Septèmes | 5.370 43.325 | 5.375 43.305 + Marseille Centre',
  ],
  [
    'A8',
    '+ Coudoux | 5.300 43.520 | 5.400 43.505 / Aix-en-Provence Ouest | 5.460 43.505 + Aix-en-Provence | 5.530 43.490 $ La Barque | 5.580 43.480 + Châteauneuf-le-Rouge | 5.720 43.470 | 5.870 43.445 / Saint-Maximin | 6.060 43.412 / Brignoles | 6.220 43.405 | 6.355 43.400 + Le Cannet-des-Maures | 6.560 43.465 / Le Muy | 6.650 43.470 | 6.745 43.465 / Fréjus | 6.835 43.525 / Les Adrets | 6.930 43.555 / Mandelieu | 7.010 43.575 / Cannes | 7.095 43.610 $ Antibes | 7.135 43.650 / Cagnes-sur-Mer | 7.200 43.670 / Nice Aéroport | 7.215 43.710 | 7.260 43.735 / Nice Nord | 7.320 43.735 / Nice Est | 7.360 43.745 $ La Turbie | 7.385 43.750 / Monaco | 7.490 43.790 / Menton | 7.535 43.800 + Vintimille',
  ],
  [
    'A9',
    '+ Orange € | 4.735 44.080 / Roquemaure | 4.640 43.990 | 4.560 43.950 / Remoulins | 4.420 43.865 / Nîmes Est | 4.355 43.810 + Nîmes Ouest | 4.190 43.725 / Gallargues | 4.130 43.695 / Lunel | 4.010 43.645 | 3.930 43.600 / Montpellier Est | 3.870 43.575 / Montpellier Sud | 3.815 43.560 / Montpellier Ouest | 3.690 43.480 / Sète | 3.560 43.430 | 3.450 43.385 / Agde | 3.310 43.345 + Béziers Est | 3.200 43.300 / Béziers Ouest | 3.070 43.235 | 3.025 43.175 / Narbonne Est | 2.985 43.135 + Narbonne Sud | 2.960 43.030 / Sigean | 2.965 42.920 / Leucate | 2.900 42.820 | 2.865 42.755 / Perpignan Nord | 2.850 42.655 / Perpignan Sud | 2.830 42.530 $ Le Boulou | 2.862 42.465 + Le Perthus',
  ],
  [
    'A10',
    '+ Wissous | 2.270 48.725 / Massy | 2.190 48.675 + Les Ulis | 2.060 48.605 | 1.950 48.560 $ Saint-Arnoult | 1.900 48.530 + Ponthévrard | 1.870 48.440 / Allainville | 1.835 48.320 | 1.830 48.200 / Janville | 1.865 48.080 + Artenay | 1.875 47.980 / Orléans Nord | 1.835 47.930 + Orléans Ouest | 1.690 47.845 / Meung-sur-Loire | 1.500 47.720 / Mer | 1.335 47.620 / Blois | 1.160 47.565 | 0.990 47.520 / Château-Renault | 0.770 47.455 + Tours Nord | 0.725 47.400 / Tours Centre | 0.700 47.340 / Chambray-lès-Tours | 0.685 47.275 + Monts | 0.610 47.120 / Sainte-Maure-de-Touraine | 0.570 46.960 | 0.525 46.845 / Châtellerault Nord | 0.490 46.770 / Châtellerault Sud | 0.370 46.665 / Futuroscope | 0.310 46.610 / Poitiers Nord | 0.280 46.540 / Poitiers Sud | 0.080 46.460 | -0.180 46.410 / Saint-Maixent | -0.330 46.360 + La Crèche | -0.400 46.260 / Niort Sud | -0.450 46.120 | -0.540 45.950 / Saint-Jean-d’Angély | -0.665 45.760 + Saintes | -0.590 45.580 / Pons | -0.530 45.390 / Mirambeau | -0.490 45.200 / Blaye | -0.460 45.050 $ Virsac | -0.430 44.985 / Saint-André-de-Cubzac | -0.490 44.920 | -0.530 44.885 + Lormont',
  ],
  [
    'A11',
    '+ Ponthévrard € | 1.800 48.515 / Ablis | 1.545 48.455 / Chartres | 1.440 48.375 / Thivars | 1.250 48.300 / Illiers-Combray | 1.040 48.235 / Luigny | 0.840 48.175 | 0.650 48.135 / La Ferté-Bernard | 0.420 48.090 | 0.225 48.060 + Le Mans Nord | 0.130 48.030 + Saint-Saturnin | 0.090 47.960 / Le Mans Sud | -0.080 47.860 | -0.260 47.780 / Sablé-sur-Sarthe | -0.290 47.660 / Durtal | -0.390 47.560 + Corzé | -0.520 47.500 + Angers Est | -0.630 47.465 / Angers Ouest | -0.870 47.420 | -1.170 47.400 / Ancenis | -1.400 47.320 $ Carquefou | -1.500 47.265 + Nantes Nord',
  ],
  [
    'A13',
    '+ Porte d’Auteuil | 2.200 48.843 | 2.120 48.838 + Rocquencourt | 2.040 48.880 | 1.985 48.920 + Orgeval | 1.850 48.955 / Les Mureaux | 1.690 48.975 $ Buchelay | 1.590 49.010 | 1.450 49.040 / Vernon | 1.330 49.130 / Gaillon | 1.240 49.200 / Louviers | 1.170 49.270 + Val-de-Reuil | 1.070 49.330 / Rouen Sud | 1.000 49.335 + Les Essarts | 0.880 49.340 + Bourg-Achard | 0.650 49.375 / Bourneville | 0.500 49.370 / Pont-Audemer | 0.350 49.325 + Beuzeville | 0.190 49.280 / Pont-l’Évêque | 0.030 49.235 $ Dozulé | -0.110 49.215 / Cabourg | -0.230 49.195 | -0.320 49.195 + Caen Est',
  ],
  [
    'A14',
    '+ Porte Maillot | 2.240 48.893 | 2.185 48.897 + Nanterre | 2.110 48.912 $ Montesson | 2.040 48.918 | + Orgeval',
  ],
  [
    'A15',
    '2.290 48.938 + Gennevilliers | 2.230 48.970 | 2.150 49.005 | 2.080 49.040 / Cergy | 2.020 49.070 / Pontoise',
  ],
  [
    'A16',
    '+ Saint-Denis Nord | 2.350 49.030 / Montsoult | 2.290 49.110 | 2.240 49.180 $ Méru | 2.160 49.310 | 2.110 49.415 / Beauvais | 2.200 49.600 / Hardivillers | 2.240 49.750 | 2.235 49.840 + Amiens Sud | 2.220 49.920 / Amiens Ouest | 2.060 50.030 / Flixecourt | 1.890 50.090 / Abbeville Est | 1.815 50.135 + Abbeville Nord | 1.760 50.270 / Rue | 1.680 50.410 / Berck | 1.665 50.530 / Le Touquet | 1.655 50.670 $ Herquelingue | 1.660 50.740 / Boulogne-sur-Mer | 1.710 50.830 / Marquise | 1.790 50.925 + Coquelles | 1.880 50.930 / Calais Centre | 1.930 50.935 + Calais Est | 2.120 50.960 / Gravelines | 2.330 50.990 + Dunkerque | 2.440 51.035 | 2.560 51.080 + La Panne',
  ],
  [
    'A19',
    '+ Sens € | 3.200 48.110 | + Courtenay | 2.900 48.060 / Ferrières | 2.755 48.055 + Montargis Nord | 2.500 48.060 | 2.250 48.120 / Pithiviers | 2.040 48.110 | + Artenay',
  ],
  [
    'A20',
    '2.080 47.245 + Vierzon | 1.950 47.150 | 1.815 47.020 / Vatan | 1.720 46.870 / Châteauroux | 1.650 46.740 | 1.530 46.585 / Argenton-sur-Creuse | 1.490 46.400 | 1.440 46.240 + La Croisière | 1.380 46.100 / Bessines | 1.330 45.960 | 1.270 45.860 + Limoges | 1.310 45.790 / Limoges Sud | 1.390 45.690 / Pierre-Buffière | 1.480 45.540 | 1.550 45.420 / Uzerche | 1.620 45.310 + Saint-Germain-les-Vergnes | 1.540 45.200 + Brive Nord | 1.490 45.130 / Brive Sud | 1.500 45.050 $ Nespouls | 1.500 44.890 / Souillac | 1.560 44.660 / Gramat | 1.520 44.540 / Cahors Nord | 1.500 44.350 / Cahors Sud | 1.530 44.160 / Caussade | 1.380 44.030 $ Montauban Nord | 1.340 43.980 + Montauban',
  ],
  [
    'A21',
    '2.770 50.450 + Aix-Noulette | 2.840 50.410 / Lens | + Hénin-Beaumont | 3.080 50.395 / Douai | 3.210 50.340 | 3.350 50.320 + Douchy',
  ],
  ['A22', '+ Lille Est | 3.130 50.670 | 3.160 50.700 / Roubaix | 3.180 50.750 + Rekkem'],
  ['A23', '+ Lille Est | 3.230 50.540 | 3.370 50.450 / Saint-Amand-les-Eaux | 3.470 50.390 | + Valenciennes'],
  [
    'A25',
    '+ Lille Sud | 2.990 50.625 | 2.890 50.665 / Armentières | 2.700 50.740 / Bailleul | 2.560 50.800 / Hazebrouck | 2.430 50.910 | + Dunkerque',
  ],
  [
    'A26',
    '+ Calais Est | 1.970 50.880 | 2.080 50.800 | 2.180 50.715 $ Saint-Omer | 2.330 50.610 | 2.480 50.560 / Lillers | 2.630 50.505 / Béthune | + Aix-Noulette | 2.830 50.365 / Arras Nord | + Rœux | 3.080 50.230 / Marquion | + Graincourt | 3.210 50.080 / Masnières | 3.240 49.960 | 3.215 49.845 + Saint-Quentin | 3.380 49.770 / Saint-Quentin Sud | 3.610 49.620 / Laon | 3.820 49.500 | 3.930 49.420 / Guignicourt | 3.980 49.310 | + Reims Ouest',
  ],
  [
    'A26',
    '+ La Veuve € | 4.290 48.930 / Châlons-en-Champagne | 4.210 48.760 / Sommesous | 4.190 48.600 | 4.170 48.430 / Arcis-sur-Aube | 4.160 48.310 / Troyes Est | + Montaulin',
  ],
  [
    'A28',
    '+ Abbeville Nord | 1.730 50.020 | 1.620 49.930 / Blangy | 1.500 49.770 + Foucarmont | 1.440 49.710 / Neufchâtel-en-Bray | 1.250 49.580 | 1.130 49.480 + Rouen Nord | 1.090 49.440 / Rouen Centre | 1.050 49.390 | + Les Essarts',
  ],
  [
    'A28',
    '+ Bourg-Achard € | 0.780 49.230 / Brionne | 0.620 49.070 / Bernay | 0.430 48.940 / Orbec | 0.310 48.800 / Gacé | 0.200 48.610 + Sées | 0.130 48.450 / Alençon Nord | 0.120 48.390 / Alençon Sud | 0.170 48.200 | + Le Mans Nord | 0.280 48.000 / Le Mans Est | 0.310 47.830 / Écommoy | 0.480 47.680 / Château-du-Loir | 0.610 47.560 / Neuillé-Pont-Pierre | + Tours Nord',
  ],
  [
    'A29',
    '+ Beuzeville € | 0.280 49.400 / Honfleur | 0.275 49.435 | 0.300 49.490 + Le Havre Est | 0.480 49.600 / Bolbec | 0.760 49.665 / Yvetot | 1.050 49.680 / Tôtes | 1.280 49.700 | + Foucarmont | 1.750 49.790 / Aumale | 1.980 49.810 / Poix-de-Picardie | + Amiens Sud | 2.340 49.840 / Amiens Est | 2.600 49.865 | + Estrées-Deniécourt | 3.060 49.870 | + Saint-Quentin',
  ],
  [
    'A31',
    '+ Beaune € | 4.980 47.130 / Nuits-Saint-Georges | 5.040 47.220 | 5.090 47.270 + Dijon Sud | 5.120 47.340 / Dijon Est | 5.190 47.520 / Til-Châtel | 5.280 47.680 | 5.330 47.790 / Langres Sud | + Langres Nord | 5.500 48.020 / Montigny-le-Roi | 5.680 48.120 | 5.830 48.200 / Bulgnéville | 5.870 48.370 / Châtenois | 5.880 48.540 / Colombey-les-Belles | 5.890 48.620 $ Gye | 5.910 48.680 / Toul | 6.060 48.690 | 6.130 48.690 + Nancy | 6.130 48.760 | 6.080 48.900 / Pont-à-Mousson | 6.120 49.020 | 6.165 49.110 / Metz | + Hauconcourt | 6.150 49.350 / Thionville | 6.120 49.475 + Dudelange',
  ],
  ['A33', '+ Nancy | 6.200 48.640 | 6.330 48.620 / Dombasle | 6.500 48.570 / Lunéville'],
  [
    'A34',
    '+ Reims Sud | 4.170 49.330 | 4.360 49.490 / Rethel | 4.550 49.640 | 4.700 49.740 / Charleville-Mézières | 4.820 49.720 | 4.940 49.690 / Sedan',
  ],
  ['A35', '8.170 48.960 | 8.040 48.850 | 7.860 48.760 / Haguenau | 7.790 48.690 | + Reichstett'],
  [
    'A35',
    '+ Strasbourg | 7.710 48.540 | 7.610 48.510 | 7.500 48.440 / Obernai | 7.460 48.300 / Sélestat | 7.410 48.190 | 7.385 48.080 / Colmar | 7.400 47.930 | 7.420 47.790 + Mulhouse Est | 7.430 47.710 | 7.540 47.600 / Saint-Louis | 7.560 47.580',
  ],
  [
    'A36',
    '+ Beaune € | 5.020 47.040 | 5.130 47.060 / Seurre | 5.330 47.110 | 5.440 47.130 + Dole | 5.520 47.150 / Dole Authume | 5.750 47.210 | 5.900 47.260 / Besançon Ouest | 6.040 47.290 / Besançon Nord | 6.200 47.330 | 6.350 47.370 / Baume-les-Dames | 6.560 47.450 / L’Isle-sur-le-Doubs | 6.700 47.490 $ Saint-Maurice | 6.810 47.520 / Montbéliard | 6.880 47.620 / Belfort | 7.000 47.680 | 7.130 47.720 / Burnhaupt | 7.310 47.775 / Mulhouse | + Mulhouse Est | 7.540 47.800',
  ],
  ['A38', '+ Pouilly-en-Auxois | 4.690 47.290 / Sombernon | 4.830 47.300 | 4.980 47.325 / Dijon Ouest'],
  [
    'A39',
    '+ Dijon Sud € | 5.230 47.230 | 5.340 47.180 | + Dole | 5.460 47.040 / Choisey | 5.490 46.890 | 5.490 46.780 / Poligny | 5.440 46.690 / Lons-le-Saunier | 5.370 46.550 / Le Miroir | 5.310 46.390 | 5.270 46.260 + Viriat',
  ],
  [
    'A40',
    '+ Mâcon € | 4.890 46.345 / Replonges | 5.050 46.300 | 5.170 46.265 / Bourg Nord | + Viriat | 5.300 46.190 / Bourg Sud | 5.345 46.075 + Pont-d’Ain | 5.430 46.110 | 5.530 46.140 / Saint-Martin-du-Fresne | 5.610 46.165 / Nantua | 5.720 46.150 | 5.820 46.120 / Bellegarde | 5.930 46.115 | 6.020 46.125 $ Viry | 6.085 46.130 + Saint-Julien | 6.170 46.160 | 6.250 46.170 / Annemasse | 6.400 46.085 / Bonneville | 6.490 46.060 | 6.580 46.045 / Scionzier | 6.640 45.950 / Sallanches | 6.710 45.905 + Le Fayet',
  ],
  [
    'A41',
    '+ Saint-Julien € | 6.110 46.040 / Cruseilles | 6.110 45.940 / Annecy Nord | 6.070 45.880 / Annecy Sud | 5.990 45.800 / Rumilly | 5.930 45.710 / Aix-les-Bains | 5.905 45.610 + Chambéry Nord | 5.930 45.560 + Chambéry Sud',
  ],
  [
    'A41',
    '6.050 45.495 + Montmélian € | 6.000 45.420 / Pontcharra | 5.910 45.310 / Le Touvet | 5.830 45.220 $ Crolles | 5.770 45.190 + Grenoble Est',
  ],
  [
    'A42',
    '4.885 45.775 + Villeurbanne | 4.950 45.800 + Vaulx-en-Velin | 5.020 45.835 | 5.080 45.860 / Montluel | 5.190 45.890 $ Pérouges | 5.300 45.960 / Ambérieu | 5.330 46.030 | + Pont-d’Ain',
  ],
  [
    'A43',
    '4.900 45.733 + Bron | 4.960 45.715 + Saint-Priest | 5.060 45.670 | 5.120 45.640 $ Saint-Quentin-Fallavier | 5.210 45.610 / L’Isle-d’Abeau | 5.280 45.600 / Bourgoin-Jallieu | 5.340 45.575 + Coiranne | 5.450 45.575 / La Tour-du-Pin | 5.590 45.555 / Les Abrets | 5.700 45.560 | 5.780 45.560 / Aiguebelette | 5.850 45.580 $ Chambéry | + Chambéry Nord | + Chambéry Sud | 5.990 45.520 | + Montmélian | 6.150 45.540 + Saint-Pierre-d’Albigny | 6.290 45.530 / Aiguebelle | 6.290 45.400 | 6.350 45.290 / Saint-Jean-de-Maurienne | 6.500 45.210 | 6.670 45.195 / Modane | 6.690 45.130 + Tunnel du Fréjus',
  ],
  ['A430', '+ Saint-Pierre-d’Albigny | 6.250 45.590 | 6.380 45.660 / Albertville'],
  [
    'A46',
    '+ Anse | 4.780 45.920 | 4.820 45.890 / Genay | 4.875 45.845 | 4.905 45.820 / Rillieux | + Vaulx-en-Velin | 4.985 45.770 / Meyzieu | 4.980 45.735 | + Saint-Priest | 4.920 45.670 / Vénissieux | 4.880 45.640 / Corbas | 4.840 45.610 | + Ternay',
  ],
  [
    'A47',
    '+ Ternay | 4.770 45.590 / Givors | 4.690 45.555 | 4.620 45.530 / Rive-de-Gier | 4.510 45.480 / Saint-Chamond | 4.410 45.440 + Saint-Étienne',
  ],
  [
    'A48',
    '+ Coiranne € | 5.360 45.490 | 5.440 45.410 / Rives | 5.550 45.340 / Voiron | 5.610 45.290 $ Voreppe | 5.625 45.270 + Voreppe Sud | 5.680 45.215 | 5.710 45.190 + Grenoble',
  ],
  [
    'A49',
    '+ Voreppe Sud € | 5.480 45.280 / Tullins | 5.400 45.210 / Vinay | 5.310 45.130 / Saint-Marcellin | 5.180 45.060 | 5.070 45.020 / Romans | 4.960 45.010 | + Pont-de-l’Isère',
  ],
  [
    'A50',
    '+ Marseille Centre | 5.420 43.290 | 5.500 43.290 | 5.570 43.285 + Aubagne | 5.620 43.215 $ La Ciotat | 5.690 43.205 | 5.760 43.170 $ Bandol | 5.850 43.150 / La Seyne | 5.925 43.140 + Toulon',
  ],
  [
    'A51',
    '+ Septèmes | 5.400 43.450 / Gardanne | + Aix-en-Provence | 5.530 43.650 / Pertuis | 5.620 43.700 $ Meyrargues | 5.720 43.740 | 5.830 43.820 / Manosque | 5.930 43.960 / La Brillanne | 5.980 44.080 | 5.940 44.190 / Sisteron | 5.900 44.310 $ La Saulce | 6.000 44.430 / Gap',
  ],
  ['A52', '+ Châteauneuf-le-Rouge € | 5.640 43.420 | 5.600 43.340 | + Aubagne'],
  [
    'A54',
    '+ Nîmes Ouest € | 4.470 43.730 | 4.600 43.665 / Arles | 4.720 43.630 | 4.870 43.620 / Saint-Martin-de-Crau | 5.010 43.630 | + Salon',
  ],
  ['A55', '5.365 43.305 + Marseille Joliette | 5.330 43.365 | 5.220 43.390 | 5.060 43.410 / Martigues | 4.980 43.430'],
  [
    'A57',
    '+ Toulon | 5.990 43.135 | 6.050 43.170 | 6.090 43.220 $ Puget-Ville | 6.110 43.250 / Cuers | 6.230 43.320 | + Le Cannet-des-Maures',
  ],
  [
    'A61',
    '+ Narbonne Sud € | 2.880 43.160 | 2.750 43.180 / Lézignan | 2.580 43.190 | 2.400 43.195 / Carcassonne Est | 2.310 43.205 / Carcassonne Ouest | 2.110 43.240 / Bram | 1.960 43.290 / Castelnaudary | 1.740 43.390 / Villefranche-de-Lauragais | 1.650 43.430 + Avignonet | 1.560 43.490 $ Toulouse Sud | 1.490 43.570 + Toulouse Palays',
  ],
  [
    'A62',
    '-0.550 44.775 + Bègles | -0.480 44.690 / La Brède | -0.370 44.620 $ Saint-Selve | -0.240 44.530 / Langon | -0.020 44.490 / La Réole | 0.130 44.430 / Marmande | 0.270 44.290 / Damazan | 0.450 44.200 | 0.610 44.165 / Agen | 0.890 44.060 / Valence-d’Agen | 1.100 44.020 / Castelsarrasin | 1.260 43.990 | + Montauban | 1.330 43.860 | 1.370 43.760 $ Toulouse Nord | 1.415 43.640 + Toulouse Nord Ouest',
  ],
  [
    'A63',
    '-0.650 44.790 + Pessac | -0.720 44.710 / Cestas | -0.840 44.620 + Mios | -0.800 44.480 / Belin-Béliet | -0.850 44.330 $ Saugnac | -0.930 44.200 / Labouheyre | -1.030 44.020 | -1.130 43.870 / Castets | -1.190 43.760 $ Saint-Geours | -1.220 43.700 / Dax | -1.350 43.590 | -1.450 43.500 + Bayonne | -1.540 43.450 / Biarritz | -1.640 43.390 / Saint-Jean-de-Luz | -1.710 43.350 / Biriatou | -1.770 43.340 + Irun',
  ],
  [
    'A64',
    '+ Bayonne | -1.280 43.510 $ Briscous | -1.100 43.520 / Peyrehorade | -0.930 43.500 | -0.770 43.460 / Orthez | -0.550 43.390 | -0.360 43.345 / Pau | -0.130 43.270 | 0.030 43.215 / Tarbes Ouest | 0.130 43.200 / Tarbes Est | 0.390 43.145 / Lannemezan | 0.560 43.100 / Montréjeau | 0.730 43.125 / Saint-Gaudens | 0.900 43.160 | 1.080 43.230 / Cazères | 1.210 43.340 $ Lavernose | 1.330 43.450 / Muret | 1.410 43.555 + Toulouse Langlade',
  ],
  ['A66', '+ Avignonet € | 1.630 43.270 / Mazères | 1.640 43.110 / Pamiers | 1.620 42.980 / Foix'],
  [
    'A68',
    '1.475 43.640 + Toulouse Nord Est | 1.640 43.690 / Montastruc | 1.790 43.780 / Saint-Sulpice | 1.920 43.880 / Gaillac | 2.110 43.920 / Albi',
  ],
  [
    'A71',
    '+ Orléans Ouest € | 1.850 47.870 / Olivet | 1.930 47.740 | 2.020 47.590 / Lamotte-Beuvron | 2.060 47.430 / Salbris | 2.070 47.290 + Vierzon Nord | + Vierzon | 2.200 47.160 | 2.340 47.040 / Bourges | 2.440 46.860 | 2.460 46.710 / Saint-Amand-Montrond | 2.570 46.560 | 2.720 46.410 / Montluçon | 2.940 46.310 + Montmarault | 3.070 46.170 | 3.110 46.070 + Gannat | 3.110 45.970 + Combronde | 3.140 45.900 / Riom | 3.155 45.865 $ Gerzat | 3.160 45.835 + Clermont Nord | 3.140 45.780 + Clermont-Ferrand',
  ],
  [
    'A72',
    '+ Saint-Étienne | 4.360 45.480 | 4.270 45.540 / Andrézieux | 4.230 45.640 / Montbrison | 4.200 45.730 / Feurs | 4.150 45.820 + Nervieux',
  ],
  [
    'A75',
    '+ Clermont-Ferrand | 3.180 45.680 | 3.230 45.550 / Issoire | 3.280 45.400 / Brioude | 3.210 45.260 / Massiac | 3.120 45.130 | 3.100 45.020 / Saint-Flour | 3.200 44.900 | 3.260 44.790 / Saint-Chély-d’Apcher | 3.260 44.660 | 3.260 44.530 / Marvejols | 3.160 44.430 | 3.070 44.310 / Sévérac-le-Château | 3.050 44.170 $ Viaduc de Millau | 3.020 44.080 | 3.070 44.020 $ Saint-Germain | 3.160 43.990 / La Cavalerie | 3.260 43.850 | 3.320 43.740 / Lodève | 3.440 43.630 / Clermont-l’Hérault | 3.420 43.470 / Pézenas | + Béziers Est',
  ],
  [
    'A77',
    '+ Dordives € | 2.770 48.120 | + Montargis Nord | 2.800 47.990 / Montargis | 2.790 47.830 | 2.750 47.660 / Briare | 2.900 47.480 $ Cosne Nord | 2.940 47.400 / Cosne-sur-Loire | 2.990 47.280 | 3.030 47.180 / La Charité-sur-Loire | 3.120 47.050 | 3.180 47.000 / Nevers | 3.170 46.870 + Magny-Cours',
  ],
  [
    'A79',
    '+ Montmarault € | 3.130 46.420 | 3.340 46.510 + Moulins | 3.680 46.510 / Dompierre-sur-Besbre | 3.970 46.500 + Digoin',
  ],
  [
    'A81',
    '+ Saint-Saturnin € | -0.060 48.050 | -0.230 48.060 / Joué-en-Charnie | -0.500 48.080 | -0.680 48.110 / Laval Est | -0.820 48.120 / Laval Ouest | -1.020 48.080 $ La Gravelle | -1.200 48.090 / Vitré | -1.420 48.090 | -1.610 48.110 + Rennes Est',
  ],
  [
    'A83',
    '-1.530 47.170 + Nantes Sud | -1.480 47.090 $ Le Bignon | -1.300 46.970 / Montaigu | -1.180 46.800 + Les Essarts-en-Bocage | -1.110 46.650 / Chantonnay | -1.040 46.540 / Sainte-Hermine | -0.820 46.430 / Fontenay-le-Comte | -0.600 46.370 / Oulmes | + La Crèche',
  ],
  [
    'A84',
    '-0.410 49.180 + Caen Ouest | -0.640 49.090 / Villers-Bocage | -0.900 49.010 / Guilberville | -1.090 48.900 | -1.210 48.850 / Villedieu-les-Poêles | -1.330 48.700 / Avranches | -1.280 48.530 | -1.260 48.370 / Fougères | -1.430 48.250 | -1.610 48.150 + Rennes Nord',
  ],
  [
    'A85',
    '+ Corzé € | -0.220 47.450 / Beaufort | -0.080 47.320 / Saumur | 0.150 47.290 / Bourgueil | 0.400 47.310 / Langeais | 0.560 47.300 | + Monts | 0.860 47.290 | 1.000 47.300 / Bléré | 1.360 47.290 / Saint-Aignan | 1.750 47.290 / Romorantin | + Vierzon Nord',
  ],
  [
    'A87',
    '+ Angers Est | -0.510 47.430 / Angers Sud | -0.630 47.330 $ Beaulieu | -0.740 47.220 / Chemillé | -0.860 47.080 / Cholet | -1.000 46.880 / Les Herbiers | + Les Essarts-en-Bocage | -1.300 46.710 $ La Roche Est | -1.400 46.650 / La Roche-sur-Yon | -1.600 46.580 | -1.760 46.510 / Les Sables-d’Olonne',
  ],
  ['A88', '+ Caen Est | -0.290 49.120 | -0.210 48.980 | -0.180 48.880 / Falaise | -0.010 48.720 / Argentan | + Sées'],
  [
    'A89',
    '-0.250 44.960 + Libourne | -0.120 44.990 $ Arveyres | -0.050 45.010 / Coutras | 0.160 45.030 / Montpon-Ménestérol | 0.380 45.060 / Mussidan | 0.570 45.130 | 0.780 45.150 / Périgueux | 1.070 45.150 / Thenon | 1.230 45.142 / Terrasson | 1.380 45.160 $ Mansac | + Brive Nord',
  ],
  [
    'A89',
    '+ Saint-Germain-les-Vergnes | 1.760 45.330 $ Tulle | 2.040 45.410 / Égletons | 2.170 45.510 | 2.330 45.590 / Ussel | 2.560 45.700 / Bourg-Lastic | 2.830 45.860 / Pontgibaud | 2.980 45.950 | + Combronde',
  ],
  [
    'A89',
    '+ Clermont Nord € | 3.370 45.850 / Lezoux | 3.520 45.880 / Thiers | 3.640 45.850 | 3.770 45.840 / Noirétable | 3.980 45.870 / Saint-Germain-Laval | + Nervieux | 4.290 45.880 | 4.430 45.875 / Tarare | 4.600 45.865 / L’Arbresle | 4.680 45.860 $ La Tour-de-Salvagny | + Limonest',
  ],
  ['A132', '0.170 49.290 | 0.130 49.330 | 0.080 49.355'],
  ['A150', '+ Rouen Nord | 1.000 49.490 | 0.850 49.570 | 0.760 49.640'],
  ['A131', '+ Le Havre Est | 0.200 49.495 | 0.130 49.495 / Le Havre'],
  ['A154', '+ Val-de-Reuil | 1.180 49.200 | 1.160 49.100 | 1.160 49.030 / Évreux'],
  ['A719', '+ Gannat € | 3.220 46.110 | 3.400 46.120 / Vichy'],
  ['A837', '+ Saintes € | -0.790 45.830 | -0.960 45.920 / Rochefort'],
  [
    'A620',
    '+ Toulouse Nord Ouest | 1.450 43.648 | + Toulouse Nord Est | 1.495 43.605 | + Toulouse Palays | 1.450 43.560 | + Toulouse Langlade | 1.395 43.590 | 1.395 43.620 | + Toulouse Nord Ouest',
  ],
  [
    'A630',
    '+ Lormont | -0.590 44.895 | -0.650 44.870 | -0.665 44.830 | + Pessac | -0.600 44.778 | + Bègles | -0.510 44.800 | -0.495 44.845 | + Lormont',
  ],
  [
    'A86',
    '+ Saint-Denis | 2.430 48.922 | 2.475 48.880 | + Joinville | 2.440 48.785 | 2.380 48.763 | + Wissous | 2.240 48.770 | 2.170 48.785 | + Rocquencourt | 2.165 48.870 | + Nanterre | 2.230 48.920 | + Gennevilliers | + Saint-Denis',
  ],
  [
    'A104',
    '+ Les Ulis | 2.260 48.630 | + Évry | 2.470 48.620 | + Lieusaint | 2.590 48.680 | 2.630 48.770 | + Collégien | 2.620 48.920 | + Roissy | 2.440 49.035 | 2.340 49.010 + Saint-Denis Nord',
  ],
];

/** The dual carriageways and main roads that fill the gaps between the motorways, written like them. */
export const mainRoads: readonly (readonly [string, string])[] = [
  [
    'N7',
    '4.874 45.52 / Vienne Centre | 4.81 45.36 / Le Péage-de-Roussillon | 4.825 45.2 / Saint-Vallier | 4.86 45.06 / Tain | 4.9 44.94 / Valence Centre | 4.83 44.74 / Livron | 4.755 44.56 / Montélimar Centre | 4.7 44.38 / Pierrelatte | 4.805 44.14 / Orange Centre | 4.82 43.95 / Avignon Centre | 5.04 43.78 / Orgon | 5.24 43.6 / Lambesc | 5.43 43.535 / Aix Centre',
  ],
  [
    'N6',
    '4.86 46.79 / Chalon Centre | 4.905 46.565 | 4.833 46.31 / Mâcon Centre | 4.752 46.11 | 4.722 45.99 / Villefranche Centre | 4.76 45.85 | 4.81 45.78 / Vaise',
  ],
  [
    'N12',
    '+ Rennes Nord | -1.800 48.150 | -2.050 48.190 | -2.330 48.300 | -2.530 48.420 / Lamballe | -2.760 48.500 / Saint-Brieuc | -3.150 48.550 / Guingamp | -3.480 48.560 | -3.820 48.560 / Morlaix | -4.240 48.440 / Landerneau | -4.430 48.420 / Brest',
  ],
  [
    'N12',
    '+ Rocquencourt | 1.980 48.800 | 1.650 48.780 / Houdan | 1.370 48.750 / Dreux | 0.930 48.750 | 0.640 48.740 / L’Aigle | 0.550 48.530 / Mortagne | 0.120 48.430 / Alençon | -0.300 48.450 | -0.610 48.310 / Mayenne | + Fougères',
  ],
  [
    'N13',
    '+ Caen Ouest | -0.700 49.260 / Bayeux | -1.030 49.300 | -1.270 49.310 / Carentan | -1.460 49.510 / Valognes | -1.610 49.620 / Cherbourg',
  ],
  [
    'N24',
    '+ Rennes Ouest | -2.090 47.980 | -2.400 47.920 / Ploërmel | -2.830 47.880 / Locminé | -3.130 47.810 / Baud | -3.320 47.780 + Lorient',
  ],
  [
    'N137',
    '+ Nantes Nord | -1.580 47.430 / Nozay | -1.700 47.750 / Bain-de-Bretagne | -1.680 48.060 + Rennes Ouest | + Rennes Nord | -1.800 48.300 | -1.920 48.480 | -1.990 48.610 / Saint-Malo',
  ],
  ['N136', '+ Rennes Ouest | -1.620 48.080 | + Rennes Est | + Rennes Nord'],
  [
    'N165',
    '-1.630 47.240 + Nantes Ouest | -1.950 47.360 / Savenay | -2.280 47.510 / La Roche-Bernard | -2.740 47.670 / Vannes | -2.980 47.680 / Auray | + Lorient | -3.540 47.880 / Quimperlé | -3.900 47.900 / Concarneau | -4.070 47.990 / Quimper | -4.090 48.200 / Châteaulin | -4.260 48.360 | -4.430 48.400',
  ],
  ['N171', '-1.950 47.370 | -2.200 47.300 / Saint-Nazaire | -2.370 47.310 / La Baule'],
  [
    'N844',
    '+ Nantes Nord | -1.580 47.262 | + Nantes Ouest | -1.630 47.195 | + Nantes Sud | -1.490 47.195 | -1.470 47.230 | + Nantes Nord',
  ],
  [
    'N10',
    '+ Poitiers Sud | 0.220 46.300 | 0.180 46.030 / Ruffec | 0.130 45.680 / Angoulême | -0.070 45.460 / Barbezieux | -0.290 45.180 | -0.430 45.000',
  ],
  [
    'N141',
    '+ Limoges | 0.910 45.880 / Saint-Junien | 0.600 45.830 / Chabanais | 0.180 45.680 | -0.330 45.710 / Cognac | -0.620 45.750 | + Saintes',
  ],
  ['N145', '+ La Croisière | 1.860 46.180 / Guéret | 2.190 46.250 / Gouzon | 2.560 46.330 | + Montmarault'],
  [
    'N7',
    '+ Magny-Cours | 3.200 46.740 | + Moulins | 3.420 46.300 / Varennes-sur-Allier | 3.680 46.200 / Lapalisse | 4.050 46.050 / Roanne | 4.220 45.980 | 4.430 45.900',
  ],
  ['N79', '+ Digoin | 4.130 46.460 / Paray-le-Monial | 4.300 46.430 / Charolles | 4.610 46.380 | 4.800 46.300'],
  ['N80', '+ Chalon Sud | 4.650 46.770 | 4.430 46.780 / Le Creusot | 4.290 46.930 / Autun'],
  [
    'N57',
    '+ Nancy | 6.200 48.500 | 6.350 48.350 / Charmes | 6.430 48.190 / Épinal | 6.570 48.010 / Remiremont | 6.390 47.810 / Luxeuil-les-Bains | 6.170 47.620 / Vesoul | 6.060 47.300 | 6.080 47.210 | 6.350 46.920 / Pontarlier | 6.450 46.750',
  ],
  [
    'N19',
    '4.710 48.230 / Bar-sur-Aube | 5.130 48.100 | 5.320 47.850 | 5.730 47.740 | + Vesoul | 6.520 47.680 / Lure | 6.850 47.630',
  ],
  [
    'N4',
    '2.900 48.750 | 3.300 48.730 | 3.730 48.720 / Sézanne | 4.170 48.750 | 4.580 48.710 / Vitry-le-François | 4.930 48.630 / Saint-Dizier | 5.380 48.670 / Ligny-en-Barrois | 5.890 48.690',
  ],
  ['N66', '6.590 48.000 | 6.840 47.880 | 7.130 47.800 / Thann | 7.300 47.770'],
  ['N83', '5.230 46.200 | 5.540 46.670 | 5.770 46.900 / Arbois | 6.000 47.220'],
  [
    'N88',
    '+ Saint-Étienne | 4.270 45.380 / Firminy | 4.130 45.150 / Yssingeaux | 3.890 45.040 / Le Puy-en-Velay | 3.830 44.750 / Langogne | 3.500 44.520 / Mende | 3.260 44.510 | 3.060 44.330 | 2.580 44.360 / Rodez | 2.300 44.130 | 2.140 43.940',
  ],
  ['N20', '1.610 42.960 | 1.620 42.840 / Tarascon-sur-Ariège | 1.840 42.720 / Ax-les-Thermes | 1.740 42.550'],
  [
    'N21',
    '1.250 45.820 | 0.990 45.550 | 0.730 45.180 / Périgueux Centre | 0.490 44.850 / Bergerac | 0.700 44.410 / Villeneuve-sur-Lot | 0.620 44.200 | 0.590 43.660 / Auch | 0.080 43.240',
  ],
  [
    'N85',
    '5.760 45.090 / Vizille | 5.790 44.900 / La Mure | 5.950 44.690 / Corps | 6.080 44.560 / Gap Centre | 6.000 44.420',
  ],
  ['N85', '5.980 44.060 | 6.230 44.090 / Digne-les-Bains | 6.510 43.850 / Castellane | 6.930 43.660 / Grasse'],
  ['N90', '6.390 45.670 | 6.530 45.490 / Moûtiers | 6.770 45.620 / Bourg-Saint-Maurice'],
  ['N102', '3.290 45.390 | 3.390 45.290 | 3.890 45.060 | 4.390 44.620 / Aubenas | 4.740 44.550'],
  ['N106', '4.360 43.840 | 4.080 44.130 / Alès | 3.600 44.320 / Florac | 3.500 44.510'],
  ['N122', '3.200 45.250 | 2.870 45.110 / Murat | 2.450 44.930 / Aurillac | 2.040 44.610 / Figeac'],
  ['N124', '+ Toulouse Nord Ouest | 1.100 43.620 / L’Isle-Jourdain | 0.590 43.650'],
  ['N126', '1.500 43.610 | 2.240 43.600 / Castres | 2.370 43.490 / Mazamet'],
  ['N141', '1.290 45.840 | 1.900 45.880 / Bourganeuf | 2.170 45.950 / Aubusson'],
  ['N151', '1.720 46.830 | 1.990 46.950 / Issoudun | 2.390 47.080'],
  ['N151', '2.410 47.090 | 3.030 47.180 | 3.520 47.460 / Clamecy | 3.570 47.790'],
  ['N154', '1.160 49.020 | 1.350 48.740 | 1.480 48.450'],
  ['N149', '0.330 46.590 | -0.240 46.650 / Parthenay | -0.490 46.840 / Bressuire | -0.860 47.060'],
  ['N11', '-0.410 46.270 | -0.800 46.230 | -1.130 46.170 / La Rochelle'],
  ['N137', '-1.130 46.150 | -0.970 45.940'],
  [
    'N2',
    '2.450 48.950 | 2.690 49.080 | 3.320 49.370 / Soissons | 3.620 49.560 | 3.900 49.830 / Vervins | 3.970 50.270 / Maubeuge',
  ],
  ['N31', '2.090 49.430 | 2.480 49.370 / Clermont | 2.820 49.410 | 3.320 49.380 | 3.960 49.250'],
  ['N27', '1.070 49.480 | 1.060 49.680 | 1.070 49.910 / Dieppe'],
  ['N250', '+ Mios | -1.050 44.630 | -1.160 44.650 / Arcachon'],
  ['N113', '-0.500 44.860 | -0.260 44.930 | + Libourne'],
  ['N98', '6.140 43.130 / Hyères | 6.530 43.250 / Cogolin | 6.730 43.430'],
  ['N94', '6.080 44.560 | 6.490 44.560 / Embrun | 6.640 44.890 / Briançon'],
  ['N174', '-1.210 48.840 | -1.400 48.830 | -1.570 48.840 / Granville'],
  ['N215', '-0.610 44.870 | -0.780 45.050 | -0.930 45.290 / Lesparre-Médoc'],
  ['N751', '-1.580 47.190 | -1.850 47.130 | -2.060 47.130 / Pornic'],
  ['N193', '8.770 41.940 / Ajaccio | 9.030 42.100 | 9.150 42.290 / Corte | 9.380 42.510 | 9.430 42.680 / Bastia'],
  ['N198', '9.390 42.520 | 9.500 42.280 | 9.400 41.950 | 9.280 41.610 / Porto-Vecchio'],
  ['N205', '+ Le Fayet | 6.860 45.910 / Chamonix-Mont-Blanc | 6.960 45.830 + Tunnel du Mont-Blanc'],
];

/** The only road that no map shows. */
export const undersea = 'Tunnel sous la Manche';

/** The great roads beyond the border, as far as the towns that the world knows there; written like the others. */
export const foreignRoads: readonly (readonly [string, string])[] = [
  ['E15', '+ Le Perthus | 2.920 42.270 / Figueras | 2.790 41.980 / Gérone | 2.480 41.680 | 2.170 41.420 + Barcelone'],
  [
    'E90',
    '+ Barcelone | 1.720 41.400 | 1.150 41.500 | 0.630 41.580 | -0.100 41.530 | -0.870 41.680 / Saragosse | -1.650 41.350 | -2.450 41.100 | -3.150 40.650 | -3.660 40.440 / Madrid',
  ],
  ['E70', '+ Irun | -1.970 43.290 / Saint-Sébastien | -2.450 43.210 | -2.900 43.240 + Bilbao'],
  [
    'E80',
    '+ Bilbao | -2.950 42.680 | -3.680 42.350 | -4.700 41.680 | -5.650 40.970 | -6.800 40.600 | -7.900 40.650 | -8.590 41.130 + Porto | -8.530 40.700 | -8.450 40.200 | -8.750 39.600 | -9.120 38.760 / Lisbonne',
  ],
  [
    'E80',
    '+ Vintimille | 7.800 43.870 | 8.100 44.070 | 8.400 44.370 | 8.650 44.470 | 8.930 44.430 / Gênes | 9.500 44.290 | 9.900 44.130 | 10.300 43.920 | 11.220 43.790 + Florence | 11.850 43.400 | 12.100 42.800 | 12.490 41.930 / Rome',
  ],
  ['E55', '+ Florence | 11.340 44.480 | 12.200 44.130 | 12.470 43.990 / Saint-Marin'],
  [
    'E70',
    '+ Tunnel du Fréjus | 6.850 45.080 | 7.100 45.130 | 7.620 45.080 + Turin | 8.600 45.470 / Novare | 9.140 45.480 / Milan',
  ],
  ['E74', '+ Vintimille | 7.560 44.050 | 7.560 44.370 / Coni | 7.690 44.700 | + Turin'],
  ['E25', '+ Tunnel du Mont-Blanc | 7.300 45.740 / Aoste | 7.750 45.600 | 7.880 45.450 | + Turin'],
  [
    'E25',
    '6.110 46.220 / Genève | 6.190 46.370 | 6.400 46.500 | 6.600 46.550 / Lausanne | 6.680 46.640 | 7.130 46.820 / Fribourg | 7.420 46.960 / Berne | 7.800 47.280 + Egerkingen | 8.480 47.400 / Zurich',
  ],
  [
    'E35',
    '+ Egerkingen | 7.700 47.510 | 7.620 47.600 / Bâle | 7.610 47.800 | 7.790 48.010 / Fribourg-en-Brisgau | 7.890 48.470 / Offenbourg | 8.160 48.770 / Baden-Baden | 8.430 48.980 + Karlsruhe | 8.560 49.450 + Mannheim | 8.640 50.060 + Francfort-sur-le-Main | 7.850 50.420 | 7.050 50.900 + Cologne | 6.300 51.750 | 5.950 51.950 | 5.100 52.050 | 4.930 52.330 / Amsterdam',
  ],
  [
    'E52',
    '+ Karlsruhe | 8.850 48.870 | 9.120 48.740 / Stuttgart | 9.980 48.480 | 10.850 48.400 | 11.500 48.160 / Munich',
  ],
  [
    'E45',
    '+ Francfort-sur-le-Main | 9.600 50.800 | 10.900 50.950 | 11.950 51.100 | 12.250 51.850 | 13.150 52.380 | 13.350 52.500 / Berlin',
  ],
  ['E50', '6.940 49.210 / Sarrebruck | 7.400 49.320 | 7.780 49.430 | + Mannheim'],
  [
    'E19',
    '+ Hensies | 3.940 50.470 / Mons | 4.200 50.620 | 4.330 50.810 + Bruxelles | 4.420 51.170 + Anvers | 4.720 51.580 | 4.540 51.880 / Rotterdam | 4.350 52.050 / La Haye | 4.850 52.330 / Amsterdam',
  ],
  ['E17', '+ Rekkem | 3.270 50.800 / Courtrai | 3.720 51.020 + Gand | + Anvers'],
  [
    'E40',
    '+ La Panne | 2.800 51.110 | 3.180 51.170 / Bruges | + Gand | + Bruxelles | 4.750 50.860 | 5.550 50.670 / Liège | 6.050 50.780 | + Cologne',
  ],
  [
    'E411',
    '+ Bruxelles | 4.870 50.500 / Namur | 5.350 50.050 | 5.790 49.670 / Arlon | 6.090 49.600 / Luxembourg | + Dudelange',
  ],
  ['E44', '6.170 49.630 / Luxembourg | 6.600 49.760 / Trèves'],
  [undersea, '+ Coquelles | 1.150 51.100 + Folkestone'],
  ['M20', '+ Folkestone | 0.700 51.170 | 0.250 51.330 | -0.060 51.460 + Londres'],
  [
    'M3',
    '+ Londres | -0.750 51.300 | -1.370 50.960 / Southampton | -2.400 50.800 | -3.480 50.730 | -4.090 50.400 / Plymouth',
  ],
  ['M23', '+ Londres | -0.160 51.150 | -0.150 50.860 / Brighton'],
];
