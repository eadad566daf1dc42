namespace pv;

public enum BALLEXTRASTATE
{
    BES_NONE = 0,

    /// <summary>Plugged in the sand.</summary>
    BES_BUNKEREGG = 1,

    BEG_COUNT = 2,
}
