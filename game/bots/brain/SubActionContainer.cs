/*
 * Lets a sub-action read its parameters for one action by name: Init passes this container to the
 * sub-action, and each getter uses the name's index in the sub-action's name array as the index
 * into its own values.
 */
namespace BotLogic;

/// <summary>A sub-action with its parameters for one action.</summary>
public sealed class SubActionContainer
{
    public SubAction subAction;
    public Vector2[] vector2Variables = [];
    public string[] stringVariables = [];
    public float[] floatVariables = [];
    public bool[] boolVariables = [];

    public void Init(Action action) => subAction.Init(action, this);

    public Vector2 GetVector2Variable(string name) => Values.Of(subAction.Vector2VariableNames, name, vector2Variables);

    public string GetStringVariable(string name) =>
        Values.Of(subAction.StringVariableNames, name, stringVariables) ?? "";

    public float GetFloatVariable(string name) => Values.Of(subAction.FloatVariableNames, name, floatVariables);

    /// <summary>
    /// An undeclared name or a missing value reads as false, so the two can't be told apart from a
    /// stored false.
    /// </summary>
    public bool GetBoolVariable(string name) => Values.Of(subAction.BoolVariableNames, name, boolVariables);
}
