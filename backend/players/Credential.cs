/*
 * Tells apart the secrets that lead to a player; Database hashes the name and stores the number,
 * so keep both.
 */
namespace Backend;

public enum Credential
{
    Device,
    Token,
    Account,
}
