/*
 * The two body modes of a character; BotController answers FullBody.
 */
namespace CharacterPrefabSystem;

public enum BodyModeType
{
    Arms = 0,
    FullBody = 1,
}
