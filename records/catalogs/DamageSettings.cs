/*
 * Groups three float damage modifiers; each is 0 until set.
 */
namespace Cobalt.Battles;

public class DamageSettings
{
    public float HeadShotModificator { get; set; }
    public float KnifeDamageModificator { get; set; }
    public float UltimateModificator { get; set; }
}
