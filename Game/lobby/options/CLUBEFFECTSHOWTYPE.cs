namespace pv;

/// <summary>Whose clubs show effects in the air.</summary>
public enum CLUBEFFECTSHOWTYPE
{
    ON = 0,
    ME = 1,
    OFF = 2,
}
