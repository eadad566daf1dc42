namespace pv;

public enum SKILLTYPE
{
    /// <summary>Learned by levelling up; can be used as long as there are points.</summary>
    NORMAL = 0,
    /// <summary>Found on the course and used once.</summary>
    SPECIAL = 1,
    COUNT = 2,
}
