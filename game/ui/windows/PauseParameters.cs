/*
 * Carries two scores as the parameters that PauseWindow is opened with.
 */
namespace Grimwall;

public readonly record struct PauseParameters(int OurScore, int EnemyScore);
