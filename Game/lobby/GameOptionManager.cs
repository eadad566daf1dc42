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

    /// <summary>0 to 2: how much smaller than the window the world is drawn.</summary>
    public int ResolutionLevel
    {
        get => Math.Clamp(Settings.Current.GetInt("resolutionLevel"), 0, 2);
        set => Settings.Current.Set("resolutionLevel", Math.Clamp(value, 0, 2));
    }
}
