namespace Plumefrolic;

/// <content>The language of the golfers' voices, and whether its files are complete.</content>
public sealed partial class GameOptionManager
{
    const string VoiceLanguageKey = "voiceLanguage";
    const string VoiceDownloadStateKey = "voiceDownloadState";

    /// <summary>Kept here, because each of the golfers' movements needs it.</summary>
    eVoiceLanguage voiceLanguage;

    public enum eVoiceLanguage
    {
        kor,
        jpn,
        max,
    }

    /// <summary>Stored by name.</summary>
    public enum eVoiceDownloadState
    {
        none,

        /// <summary>Requested by the player. An interrupted download continues at the next start.</summary>
        downloading,
        downloadComplete,
    }

    public eVoiceLanguage VoiceLanguage
    {
        get => voiceLanguage;
        set => StoredSettings.Set(VoiceLanguageKey, (voiceLanguage = value).ToString());
    }

    public static eVoiceLanguage GetAutoVoiceLanageBySystemLanguage() =>
        GetAutoLanageBySystemLanguage() is eLanguage.jpn or eLanguage.zhtw ? eVoiceLanguage.jpn : eVoiceLanguage.kor;

    static string GetVoiceDownloadStateKey(eVoiceLanguage language) => $"{VoiceDownloadStateKey}_{language.ToString().ToUpperInvariant()}";

    /// <summary>The game contains all voices, so only parts of newer ones can be missing.</summary>
    public static eVoiceDownloadState GetVoiceDownloadState(eVoiceLanguage language) =>
        GetEnum(GetVoiceDownloadStateKey(language), eVoiceDownloadState.downloadComplete);

    public static void SetVoiceDownloadState(eVoiceLanguage language, eVoiceDownloadState state) =>
        StoredSettings.Set(GetVoiceDownloadStateKey(language), state.ToString());
}
