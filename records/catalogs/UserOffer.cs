/*
 * Ties a player's offer to its catalog record and its cancellation time.
 */
namespace Halcyon.Offers;

public class UserOffer : UserEntity, IPropertySourceResponse, IEntity
{
    public short OfferId { get; set; }
    public DateTime CancellationTime { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }
}
