const CLOSED_ROAD_TYPES = ['RouteFermee', 'CoupureCirculation', 'FermetureCirculation'];

/** Whether a traffic event of this type closes its road. */
export const isClosedRoad = (type: string): boolean => CLOSED_ROAD_TYPES.includes(type);
