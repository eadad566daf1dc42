namespace NetMessage;

/// <summary>The servers' language codes.</summary>
public enum eLANGUAGE_CODE
{
    KO = 0,
    EN = 1,
    JA = 2,
    ZHHANS = 3,
    ZHHANT = 4,
    DE = 5,
    RU = 6,
    MS = 7,
    VI = 8,
    ES = 9,
    IT = 10,
    ID = 11,
    TH = 12,
    TR = 13,
    PT = 14,
    FR = 15,
    AR = 16,
}
