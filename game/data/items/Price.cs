namespace Logic.DataStructure;

/// An amount in one currency.
public sealed class Price;
