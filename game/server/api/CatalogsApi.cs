/*
 * Fetches the catalogs, their hash or their zip without token or user id, so the calls also work
 * before sign-in.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class CatalogsApi
{
    public static IResponseHandler<CatalogsAllResponse> GetAll() =>
        Open<CatalogsAllResponse>(RoutePath.Catalogs.GetAll);

    public static IResponseHandler<CatalogsHashResponse> GetHash() =>
        Open<CatalogsHashResponse>(RoutePath.Catalogs.GetHash);

    public static IResponseHandler<CatalogsZipResponse> GetZip() =>
        Open<CatalogsZipResponse>(RoutePath.Catalogs.GetZip);
}
