namespace pv;

/// <summary>A putt so short that it is given.</summary>
public enum AUTOPUTTTYPE
{
    NOTAUTO = 0,
    SHORTAUTO = 1,
    LONGAUTO = 2,
}
