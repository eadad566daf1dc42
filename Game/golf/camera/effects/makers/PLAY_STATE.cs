namespace Q4.effect;

public enum PLAY_STATE
{
    IDLE = 0,
    FADE_IN = 1,
    LIFE = 2,
    FADE_OUT = 3,
    STOP = 4,
    MAX = 5,
}
