namespace Grimwall;

/// <summary>The category and offer that the market window opens on.</summary>
public sealed record ParametersMarket(CategoryMarket Category, short? OfferId);
