using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Base class of models built in code. Each public method that takes a builder makes one mesh, which content names by
/// class and method: Mesh="Tern4.Magazine". The same method makes every level of detail.
/// </summary>
public abstract class Recipe
{
    /// <summary>The ambient occlusion radius in metres: 0.22 for figures, 0.07 for weapons.</summary>
    public virtual float Reach => 0.22f;

    private static readonly ConcurrentDictionary<string, Lazy<Mesh>> Made = [];

    /// <summary>
    /// Gets or builds the mesh named "Class.Method". Throws a FormatException if there is no such recipe. Another thread
    /// that asks for it meanwhile waits for the same mesh.
    /// </summary>
    public static Mesh Mesh(string name) => Made.GetOrAdd(name, static name => new(() => Build(name))).Value;

    private static Mesh Build(string name)
    {
        int dot = name.IndexOf('.');
        string group = dot < 0 ? name : name[..dot],
            part = dot < 0 ? "" : name[(dot + 1)..];
        Type type =
            TypeRegistry.Find(group, typeof(Recipe))
            ?? throw new FormatException(
                $"no recipe \"{group}\"{TypeRegistry.Nearest(group, TypeRegistry.Names(typeof(Recipe)))}"
            );
        IEnumerable<string> solids = type.GetMethods()
            .Where(m => m.GetParameters() is [{ } only] && only.ParameterType == typeof(MeshBuilder))
            .Select(m => m.Name);
        MethodInfo method =
            type.GetMethod(part, [typeof(MeshBuilder)])
            ?? throw new FormatException($"{group} has no solid \"{part}\"{TypeRegistry.Nearest(part, solids)}");
        var recipe = (Recipe)Activator.CreateInstance(type)!;
        Mesh mesh;
        try
        {
            mesh = MeshBuilder.Make(name, method.CreateDelegate<Action<MeshBuilder>>(recipe), recipe.Reach);
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            Log.Error(
                $"{name}: {failure.Message}{failure.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains(type.Name + "."))}"
            );
            mesh = MeshBuilder.Make(
                "Missing",
                static m => m.Box(new Paint("#FF00C8", 0, 1), 0, 0, 0, 0.3f, 0.3f, 0.3f)
            );
        }
        for (Mesh? form = mesh.Coarse; form is not null; form = form.Coarse)
            form.IsOnlyDrawn = true;
        return mesh;
    }
}
