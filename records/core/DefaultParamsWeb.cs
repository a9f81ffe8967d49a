namespace Halcyon.Core;

/// <summary>Headers and form fields of a request.</summary>
public static class DefaultParamsWeb
{
    public const string CapToken = "token";
    public const string CapUserId = "userId";
    public const string CapStoreId = "roleId"; // this name and the next are swapped, and both sides rely on it
    public const string CapRoleId = "storeId";
    public const string CapItemId = "itemId";
    public const string CapData = "data";
    public const string CapAmount = "amount";
    public const string CapType = "type";
    public const string CapVers = "VersId";

    /// <summary>The same for every attempt of one request, so that a repeated one has one effect.</summary>
    public const string CapRequestId = "requestId";
}
