namespace Grimwall;

public enum MoveState { DoNotMove = 0, Go = 1, Run = 2 }
