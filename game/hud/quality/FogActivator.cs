/*
 * An empty component type that adds no behaviour to its node.
 */
namespace Grimwall;

[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class FogActivator : Component;
