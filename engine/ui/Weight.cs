/*
 * Numbers five weights from 0 to 4 by position, so reordering changes their values.
 */
namespace Engine;

public enum Weight
{
    Regular,
    Medium,
    Semi,
    Bold,
    Heavy,
}
