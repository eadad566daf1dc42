namespace Q4;

/// <summary>Which pieces of music a menu, course or moment has.</summary>
public sealed class BGMTableData
{
    [ExcelKey("ID")] public string id = "";
    [ExcelKey("BGM_KOR")] public string[] bgm_kor = [];
    [ExcelKey("BGM_JPN")] public string[] bgm_jpn = [];

    List<string>? fileNameListKor;
    List<string>? fileNameListJpn;

    /// <summary>One of the pieces for the player's voice language, each time another draw. Empty if there are none.</summary>
    public string FileName
    {
        get
        {
            List<string> names = GameOptionManager.Instance.VoiceLanguage == GameOptionManager.eVoiceLanguage.kor
                ? fileNameListKor ??= [.. bgm_kor.Where(static name => name.Length > 0)]
                : fileNameListJpn ??= [.. bgm_jpn.Where(static name => name.Length > 0)];
            return names.Count == 0 ? "" : names[RandomSource.Shared.Range(0, names.Count)];
        }
    }
}
