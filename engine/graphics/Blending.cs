/*
 * Lists three blending choices, with None as the default value.
 */
namespace Engine;

internal enum Blending
{
    None,
    Alpha,
    Add,
}
