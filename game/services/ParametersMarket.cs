namespace Grimwall;

/// The category and offer that the market window opens on.
public sealed record ParametersMarket(CategoryMarket Category, short? OfferId);
