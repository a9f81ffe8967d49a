/*
 * Picks a cell of the effect sheet by its numeric value.
 */
namespace Engine;

public enum EffectShape
{
    Soft,
    Puff,
    Spark,
    Chip,
    Drop,
    Ring,
    Hole,
    Splat,
    Dent,
    Star,
    Square,
    Split,
}
