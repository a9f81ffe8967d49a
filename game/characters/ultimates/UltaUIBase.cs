namespace Ultimate;

/// <summary>Base of the HUD widgets that appear while an ultimate runs.</summary>
public abstract class UltaUIBase : Component
{
    [FromTemplate]
    private Animator _animator;

    [FromTemplate]
    private Node _container;

    public bool IsActive { get; private set; }

    public virtual void StartUlta()
    {
        IsActive = true;
        _container.Active = true;
        _animator.Play("UltaStart", 0, 0);
    }

    public virtual void DisableUlta() => _animator.Play("UltaDisable", 0, 0);

    public virtual void Init() => _container.Active = false;

    /// <summary>Called by the end of the animation "UltaDisable".</summary>
    public void OnFinishDisabling()
    {
        IsActive = false;
        _container.Active = false;
    }
}

[Dormant("The HUD shows Emma's ultimate with its mask instead.")]
public sealed class EmmaUltaUI : UltaUIBase;

[Dormant("The Recruit's shield shows its own state.")]
public sealed class RecruitUltaUI : UltaUIBase;
