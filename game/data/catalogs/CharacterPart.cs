/*
 * Numbers the parts of a character explicitly, so that reordering the members doesn't change their
 * values.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public enum CharacterPart
{
    Body = 0,
    Head = 1,
    Arms = 2,
}
