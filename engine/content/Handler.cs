/*
 * Make builds one delegate for each call in the template and combines them in order, giving null
 * if no call has a target. One binds the method directly where the event's arguments fit, and
 * otherwise wraps it in an adapter.
 */
using System.Reflection;

namespace Engine;

/// <summary>Produces an event handler that calls the methods named in a template.</summary>
internal sealed class Handler(Type type, Handler.Call[] calls) : Source
{
    /// <summary>One call of a handler. If <c>Component</c> is null, the method is the node's.</summary>
    internal sealed record Call(int Node, ComponentSource? Component, MethodInfo Method, Source[] Arguments);

    public override object? Make(Node[] tree)
    {
        Delegate? all = null;
        foreach (Call call in calls)
            if (One(call, tree) is { } one)
                all = Delegate.Combine(all, one);
        return all;
    }

    private Delegate? One(Call call, Node[] tree)
    {
        Node node = tree[call.Node];
        object? target = call.Component is null ? node : call.Component.On(node);
        if (target is null)
            return null;
        // With no arguments in the template and equal parameter counts, the method receives the
        // event's own arguments.
        ParameterInfo[] brings = type.GetMethod("Invoke")!.GetParameters();
        if (call.Arguments.Length == 0 && call.Method.GetParameters().Length == brings.Length)
            return call.Method.CreateDelegate(type, target);
        // Made once, when the handler is built; each run passes the same values.
        object?[] arguments = [.. call.Arguments.Select(a => a.Make(tree))];
        void Run() => call.Method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        // An Action can't be cast to another delegate type, so its method is bound anew to the
        // event's type.
        if (brings.Length == 0)
            return ((Action)Run).Method.CreateDelegate(type, ((Action)Run).Target);
        // Run is bound as the first parameter, and the event's arguments are dropped.
        return typeof(Handler)
            .GetMethod(
                brings.Length == 1 ? nameof(Ignoring1) : nameof(Ignoring2),
                BindingFlags.Static | BindingFlags.NonPublic
            )!
            .MakeGenericMethod([.. brings.Select(b => b.ParameterType)])
            .CreateDelegate(type, (Action)Run);
    }

    private static void Ignoring1<T>(Action run, T a) => run();

    private static void Ignoring2<T, U>(Action run, T a, U b) => run();
}
