namespace Plumefrolic;

/// <summary>The player's options, kept in the settings.</summary>
public sealed class GameOptionManager : Singleton<GameOptionManager>
{
    public enum eLanguage
    {
        kor,
        eng,
        frn,
        ger,
        zhcn,
        zhtw,
        jpn,
        tha,
        es,
        it,
        ina,
        ru,
    }

    public eLanguage language = eLanguage.eng;
}
