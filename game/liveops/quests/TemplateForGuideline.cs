using Guideline;

namespace Grimwall;

/// <summary>The row of a main quest, which the tutorial can point at.</summary>
public sealed class TemplateForGuideline : TemplateUserQuest
{
    [FromTemplate]
    private GuidelineButton _guidelineButton;

    public override void Setup(UserQuest row)
    {
        base.Setup(row);
        if (row.State is QuestState.Start or QuestState.Finish)
            _guidelineButton.SetId($"{row.QuestId}");
    }
}
