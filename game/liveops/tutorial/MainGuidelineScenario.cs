/*
 * Gives lessons their start condition and a set of reusable steps. A lesson's Routine yields Run
 * or Click, which run a step on the panel, and the steps in turn wait on GuidelineButton's
 * registry and its click callback. When a lesson ends, OnFinish has List look for the next ready
 * one.
 */
namespace Guideline;

/// <summary>A lesson that follows the profile's tutorial step, and the steps that lessons are written in.</summary>
public class MainGuidelineScenario(int id) : Scenario(id)
{
    protected bool _waitServerResponse;

    /// <summary>
    /// A profile at step 3 makes the scenario with id 4 ready.
    /// </summary>
    public override bool ReadyToStart => ID == UserData.PlayerProfile.GuidelineStep + 1;

    protected static int Battles => UserData.PlayerProfile.TotalBattlesCount;

    public override void OnFinish() => List.ScenarioCheck(overrideScenario: false);

    public override IEnumerator Routine()
    {
        yield return null;
    }

    /// <summary>Runs a step on the panel. Yield the result to wait for it.</summary>
    protected static Engine.Routine? Run(IEnumerator step) => PanelGuideline.Start(step);

    /// <summary>
    /// Outside the menu there is no panel, so the result is null and the step does not run.
    /// </summary>
    protected static Engine.Routine? Click(string buttonId) => Run(GetButtonAndClick(buttonId));

    protected IEnumerator Finish() => SendFinishStep(ID, null);

    protected static IEnumerator GetButton(string buttonId)
    {
        // The condition has an effect: the check that finds the button also makes it current and
        // outlines it.
        yield return new WaitUntil(() => GuidelineButton.GetButton(buttonId) is not null);
    }

    /// <summary>
    /// A press of any one of the ids ends the wait. The flag stays set, so a press between two
    /// checks is not lost.
    /// </summary>
    protected static IEnumerator ClickButton(params string[] ids)
    {
        bool isClicked = false;
        GuidelineButton.onClicked += clicked => isClicked |= ids.Contains(clicked);
        yield return new WaitUntil(() => isClicked);
    }

    protected static IEnumerator GetButtonAndClick(string buttonId)
    {
        // This has to come first, because OnClick ignores a control whose id is not the current
        // one.
        yield return GetButton(buttonId);
        yield return CoroutineContainer.Start(ClickButton(buttonId));
    }

    protected static IEnumerator ToBattle()
    {
        ReturnToLobby();
        yield return GetButton("Fight");
    }

    protected static IEnumerator GetMainQuestButton(short questId)
    {
        yield return GetButtonAndClick("Contracts");
        yield return GetButtonAndClick($"{questId}");
    }

    protected static IEnumerator GetQuestReward(short questId, bool nextToLobby)
    {
        if (GetQuestState(questId) != QuestState.Finish)
            yield break;
        if (WindowsController.ActiveWindow?.Type != WindowType.Contracts)
            yield return GetButtonAndClick("Contracts");
        // The rows of the quest book are tagged with their quest's id.
        yield return GetButtonAndClick($"{questId}");
        if (nextToLobby)
            yield return GetButtonAndClick("Lobby");
    }

    /// <summary>Sends nothing, as the server has no route for a tutorial's step.</summary>
    protected static IEnumerator SendFinishStep(int step, Action? onSuccess)
    {
        // Makes the method an iterator that ends at once, without calling onSuccess.
        yield break;
    }

    protected static void ReturnToLobby() => WindowsController.CloseAll();

    /// <summary>
    /// A quest without a row for this player counts as started.
    /// </summary>
    protected static QuestState GetQuestState(short questId) =>
        DB.Quests.GetUserItem(questId)?.State ?? QuestState.Start;

    protected static bool OwnsCharacter(string name) =>
        DB.Characters.UserItems.Exists(row => DB.Characters.GetItem(row.CharacterId)?.Name == name);
}
