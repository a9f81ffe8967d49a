/*
 * Locks the bot into this action while it equips the medkit and waits 1.2 seconds, then stops
 * unless something else already did.
 */
namespace BotLogic;

public sealed class UseMedKit : Action
{
    private const float DURATION = 1.2f;

    public override void Start()
    {
        base.Start();
        Locked = true;
        Controller.StartRoutine(Use());
    }

    private IEnumerator Use()
    {
        Controller.Inventory?.Equip(Slot.Medkit, false, null);
        yield return Yielders.WaitForSeconds(DURATION);
        if (IsWorking)
            Stop();
        Locked = false;
    }
}
