/*
 * Starts the player's JumpAbility from the UI; without a player nothing happens.
 */
namespace Grimwall;

public sealed class JumpButton : Component
{
    [CallFromUI]
    public void StartJump() => GlobalVariables.MyPlayerController?.abilitiesController.StartAbility<JumpAbility>(null);
}
