namespace pv;

/// <summary>The types of putts so short that they are conceded.</summary>
public enum AUTOPUTTTYPE
{
    NOTAUTO = 0,
    SHORTAUTO = 1,
    LONGAUTO = 2,
}
