/**
 * The HTTP methods that a request configuration can name, spelled as sent.
 */
export enum HttpRequestMethod {
  Get = 'GET',
  Post = 'POST',
  Put = 'PUT',
  Delete = 'DELETE',
}
