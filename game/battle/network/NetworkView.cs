/*
 * Carries remote calls and replicated state between a room's View and the components below this
 * node. Bind ties the two together and collects the INetworkState parts, which WriteState and
 * ReadState then walk in the same order. An outgoing Call goes to the View. An incoming one
 * arrives at OnCall, which sets Network.Caller and offers the call to each component through
 * Offer, using handler tables that Find builds by reflection and that all views share. Without a
 * View, calls do nothing and the properties fall back to defaults.
 */
using System.Reflection;

namespace Grimwall;

/// <summary>Makes its node a networked object. Belongs on the root of a template.</summary>
public sealed class NetworkView : Component, INetworkObject
{
    /// <summary>
    /// Parameters holds the declared types, in order, that Offer converts the incoming arguments
    /// to.
    /// </summary>
    private sealed record Handler(MethodInvoker Method, Type[] Parameters, bool Builds);

    /// <summary>
    /// Keyed by the component's concrete type and then by method name. Offer fills an entry at the
    /// first call that meets the type, so reflection runs once per type.
    /// </summary>
    private static readonly Dictionary<Type, Dictionary<string, Handler>> HandlersOf = [];
    /// <summary>
    /// Stays as Bind found it, so a part added later is not replicated. Its order is the order in
    /// the stream: sender and receiver must hold the same parts in the same sequence.
    /// </summary>
    private INetworkState[] _states = [];

    /// <summary>Null for an object that was created outside a room.</summary>
    public View? View { get; private set; }

    /// <summary>0 for an object that was made without the room.</summary>
    public int ViewId => View?.Id ?? 0;

    /// <summary>Null for a room object.</summary>
    public RoomPlayer? Owner => View?.Owner;
    public bool IsMine => View?.IsMine ?? false;
    public bool IsRoomObject => View?.IsRoomObject ?? false;

    /// <summary>
    /// True if the running remote call came from this object's owner. Anybody in the room can send one.
    /// </summary>
    public bool IsCallFromOwner => Owner is { } owner ? Network.Caller == owner : Network.Caller.IsMaster;

    /// <summary>The data that the creator passed when instantiating the object.</summary>
    public object?[] InstantiationData => View?.Data ?? [];

    /// <summary>
    /// Calls the named method on the object's components. A local call has run by the time this returns.
    /// </summary>
    public void Call(string name, To target, params object?[] arguments) => View?.Call(name, target, arguments);

    public void Call(string name, RoomPlayer target, params object?[] arguments) => View?.Call(name, target, arguments);

    internal void Bind(View view)
    {
        View = view;
        view.Object = this;
        _states = [.. Node.GetAllBelow<INetworkState>(inactive: true)];
    }

    protected override void OnDestroy()
    {
        // An object that was never bound has nothing for the client to forget.
        if (View is not null)
            Network.Client.Forget(View);
    }

    void INetworkObject.Remove() => Node.Destroy();

    void INetworkObject.OnCall(string name, object?[] arguments, RoomPlayer sender)
    {
        // Kept so that a call handled inside another one gives the outer handler its own sender
        // back, even after an exception.
        RoomPlayer before = Network.Caller;
        Network.Caller = sender;
        try
        {
            bool heard = false;
            // The |= evaluates Offer for each component even after one has accepted, so several
            // components can answer the same call.
            foreach (Component component in Node.GetAllBelow<Component>(inactive: true))
                heard |= Offer(component, name, arguments);
            if (!heard)
                Network.Client.Complain(
                    $"{Node} has no remote call {name}({string.Join(", ", arguments.Select(argument => argument?.GetType().Name ?? "null"))})"
                );
        }
        finally
        {
            Network.Caller = before;
        }
    }

    private static bool Offer(Component component, string name, object?[] arguments)
    {
        if (!HandlersOf.TryGetValue(component.GetType(), out Dictionary<string, Handler>? handlers))
            HandlersOf[component.GetType()] = handlers = Find(component.GetType());
        if (!handlers.TryGetValue(name, out Handler? handler) || handler.Parameters.Length != arguments.Length)
            return false;
        var converted = new object?[arguments.Length];
        // All arguments are converted before the method runs, so a mismatch in the last one still
        // leaves the component untouched.
        for (int i = 0; i < arguments.Length; i++)
        {
            if (!Values.TryConvert(arguments[i], handler.Parameters[i], out converted[i]))
                return false;
        }
        // A call that MayBuild turns down is skipped but still counts as heard, so OnCall doesn't
        // report it as unknown.
        if (!handler.Builds || Network.Client.MayBuild(Network.Caller))
            handler.Method.Invoke(component, converted.AsSpan());
        return true;
    }

    private static Dictionary<string, Handler> Find(Type type)
    {
        var handlers = new Dictionary<string, Handler>();
        // Goes from the concrete type up to Component, reading only what each level declares,
        // because reflection on a derived type leaves out the private methods of its bases. TryAdd
        // keeps the first method of a name, so a derived one wins over its base.
        for (Type? level = type; level != typeof(Component) && level is not null; level = level.BaseType)
        {
            foreach (
                MethodInfo method in level.GetMethods(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
            {
                if (method.GetCustomAttribute<RemoteCallAttribute>() is not { } call)
                    continue;
                handlers.TryAdd(
                    method.Name,
                    new(
                        MethodInvoker.Create(method),
                        [.. method.GetParameters().Select(parameter => parameter.ParameterType)],
                        call.Builds
                    )
                );
            }
        }
        return handlers;
    }

    void INetworkObject.WriteState(MessageWriter state)
    {
        foreach (INetworkState part in _states)
        {
            // The flag tells the reader whether data follows. With a stopped part and then a
            // running one, the stream holds false, true and the second part's data, so ReadState
            // stays aligned.
            bool works = part is Component { IsRunning: true };
            state.Write(works);
            if (works)
                part.WriteState(state);
        }
    }

    void INetworkObject.ReadState(MessageReader state, double time)
    {
        foreach (INetworkState part in _states)
            if (state.ReadBool())
                part.ReadState(state, time);
    }
}
