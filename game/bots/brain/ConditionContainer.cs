/*
 * Lets a condition read its values for one action by name: Init passes this container to the
 * condition, and each getter uses the name's index in the condition's name array as the index into
 * its own values.
 */
namespace BotLogic;

/// <summary>A condition with its values for one action.</summary>
public sealed class ConditionContainer
{
    public Condition condition;
    /// <summary>
    /// Must follow the order of Vector2VariableNames: by default index 0 is the false range and
    /// index 1 the true one.
    /// </summary>
    public Vector2[] vector2Variables = [];
    public string[] stringVariables = [];
    public float[] floatVariables = [];

    public void Init(BotController controller, BotLogicController logicController, Action action) =>
        condition.Init(controller, logicController, action, this);

    public Vector2 GetVector2Variable(string name) => Values.Of(condition.Vector2VariableNames, name, vector2Variables);

    public string GetStringVariable(string name) =>
        Values.Of(condition.StringVariableNames, name, stringVariables) ?? "";

    public float GetFloatVariable(string name) => Values.Of(condition.FloatVariableNames, name, floatVariables);
}
