/*
 * Holds a comment for one fitting result, with a face and two voice entries for each golfer. The
 * columns are flat, and ByGolfer turns them into arrays indexed by golfer. GetVoice chooses the
 * array by the voice option, with Korean for every setting other than jpn.
 */
namespace Q4;

/// <summary>Comments shown after a fitting; the better the result, the more excited.</summary>
public sealed class GearFittingResultData : GearFittingText
{
    [ExcelKey("RESULT")] public eGEAR_FITTING_RESULT result;
    [ExcelKey("D01_EMOTICON")] public string emoticon1 = "";
    [ExcelKey("D01_VOICE_KOR")] public string voiceKr1 = "";
    [ExcelKey("D01_VOICE_JPN")] public string voiceJp1 = "";
    [ExcelKey("D02_EMOTICON")] public string emoticon2 = "";
    [ExcelKey("D02_VOICE_KOR")] public string voiceKr2 = "";
    [ExcelKey("D02_VOICE_JPN")] public string voiceJp2 = "";
    [ExcelKey("D03_EMOTICON")] public string emoticon3 = "";
    [ExcelKey("D03_VOICE_KOR")] public string voiceKr3 = "";
    [ExcelKey("D03_VOICE_JPN")] public string voiceJp3 = "";
    [ExcelKey("D04_EMOTICON")] public string emoticon4 = "";
    [ExcelKey("D04_VOICE_KOR")] public string voiceKr4 = "";
    [ExcelKey("D04_VOICE_JPN")] public string voiceJp4 = "";
    [ExcelKey("D06_EMOTICON")] public string emoticon6 = "";
    [ExcelKey("D06_VOICE_KOR")] public string voiceKr6 = "";
    [ExcelKey("D06_VOICE_JPN")] public string voiceJp6 = "";

    public override string[] emotiocon => ByGolfer(emoticon1, emoticon2, emoticon3, emoticon4, emoticon6);

    // One for each golfer.
    public string[] voiceKr => ByGolfer(voiceKr1, voiceKr2, voiceKr3, voiceKr4, voiceKr6);
    /// <summary>
    /// Must have the same layout as voiceKr, since GetVoice uses one index for both: 4 gives an
    /// empty string, 5 gives the D06 entry, and anything outside 0 to 5 throws.
    /// </summary>
    public string[] voiceJp => ByGolfer(voiceJp1, voiceJp2, voiceJp3, voiceJp4, voiceJp6);

    /// <summary>The golfer's spoken comment, in the language of the voices.</summary>
    public string GetVoice(int golfer) =>
        (Options.VoiceLanguage == GameOptionManager.eVoiceLanguage.jpn ? voiceJp : voiceKr)[golfer];
}
