namespace pv;

/// <summary>The states of the ball. Below <see cref="BS_FLY"/> it rests.</summary>
public enum BALLSTATE
{
    BS_TEE = 0,
    BS_STOP = 1,
    BS_FLY = 2,
    BS_ROLL = 3,
    BS_BOUND = 4,
    BS_COUNT = 5,
}
