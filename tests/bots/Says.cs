using System.Numerics;
using System.Text;
using Aim;
using BotLogic;
using CharacterPrefabSystem;
using Engine;
using Grimwall;
using Utils.Core;
using Halcyon.Battles;
using Xunit;

public sealed class Says : Condition
{
    private static readonly string[] Floats = ["number"];
    public override string[] FloatVariableNames => Floats;
    public override float GetProbability() => LastProbability = conditionContainer.GetFloatVariable("number");
}
