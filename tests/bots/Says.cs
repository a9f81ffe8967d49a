/*
 * Makes a condition score exactly the number that its container gives in the XML.
 */
using BotLogic;

public sealed class Says : Condition
{
    private static readonly string[] Floats = ["number"];
    public override string[] FloatVariableNames => Floats;

    public override float GetProbability() => LastProbability = conditionContainer.GetFloatVariable("number");
}
