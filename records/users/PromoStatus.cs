namespace Halcyon.Promo;

public enum PromoStatus : byte
{
    Verified = 1,
    AlreadyUsed = 2,
    NotFound = 3,
    Overdue = 4,
}
