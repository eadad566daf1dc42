namespace pv;

/// <summary>Whose clubs may leave something in the air.</summary>
public enum CLUBEFFECTSHOWTYPE
{
    ON = 0,
    ME = 1,
    OFF = 2,
}
