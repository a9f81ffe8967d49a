using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class EntityExtensions
{
    /// <summary>
    /// The entity, or null once it is destroyed. For <c>?.</c>, <c>??</c> and patterns, which bypass the <c>==</c>
    /// operator.
    /// </summary>
    public static T? Alive<T>(this T? entity)
        where T : Entity => entity is { Destroyed: false } ? entity : null;

    public static bool IsAlive([NotNullWhen(true)] this Entity? entity) => entity is { Destroyed: false };
}
