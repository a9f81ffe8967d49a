/*
 * Routes pointer callbacks through OnPress and OnClick, which are public, so other code can raise
 * the same events; without a subscriber a call does nothing.
 */
namespace CharacterPrefabSystem;

/// <summary>Forwards a HUD button's press, release and click as events.</summary>
public sealed class ButtonEvent : Component, IPointerDown, IPointerUp, IPointerClick
{
    public Action? onPressDown;
    public Action? onPressUp;
    public Action? onClick;

    public void OnPress(bool pressed) => (pressed ? onPressDown : onPressUp)?.Invoke();

    public void OnClick() => onClick?.Invoke();

    void IPointerDown.OnPointerDown(Pointer pointer) => OnPress(true);

    void IPointerUp.OnPointerUp(Pointer pointer) => OnPress(false);

    void IPointerClick.OnPointerClick(Pointer pointer) => OnClick();
}
