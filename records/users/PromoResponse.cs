namespace Halcyon.Promo;

public class PromoResponse
{
    /// <summary>The code's gift, when it was verified.</summary>
    public ChangesProfileResponse? ProfileResponse { get; set; }
    public PromoStatus Status { get; set; }
}
