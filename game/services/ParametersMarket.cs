namespace Grimwall;

public enum CategoryMarket { Offers = 0, Chests = 1, Credits = 2, Gold = 3 }

/// The category and offer that the market window opens on.
public sealed record ParametersMarket(CategoryMarket Category, short? OfferId);
