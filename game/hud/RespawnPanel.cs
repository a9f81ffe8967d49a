namespace Grimwall;

/// Who killed the local player, and how long until he is back.
public class RespawnPanel : Component
{
    protected virtual void OnTimerOver() { }
    public virtual void StartRespawn(VirtualPlayer? killer, bool needRespawn) { }
    protected virtual void SetPlayerInfo(VirtualPlayer? player) { }
    public void CancelRespawn() { }
    public void HidePanel() { }
}
