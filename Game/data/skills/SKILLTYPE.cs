namespace pv;

public enum SKILLTYPE
{
    /// <summary>Learned with levels, used as often as there are points.</summary>
    NORMAL = 0,
    /// <summary>Found on the course, used once.</summary>
    SPECIAL = 1,
    COUNT = 2,
}
