/*
 * Contract for objects whose owner advances them by calling Update.
 */
namespace Utils.Core;

public interface IUpdatable
{
    void Update();
}
