using System.Text;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>
/// Masks banned words in names and messages. The newest list is fetched at every start. Until it arrives, or if the service can't be
/// reached, the last one is used.
/// </summary>
public sealed class BannedWordManager : Singleton<BannedWordManager>
{
    const string RevisionKey = "wordRevision";
    const string KeyTable = "WORD_FILTER_TABLE_data";

    SaveFile? file;
    string list = "";
    BannedWordTable table = new("");

    sealed class Secret
    {
        [ExcelKey("KEY")] public string key = "";
    }

    /// <summary>Fetches the newest list in the background.</summary>
    public void StartBannedWordProcess(string saveFolder)
    {
        file = new SaveFile(Path.Combine(saveFolder, "output.txt"));
        if (file.Read(Encoding.UTF8.GetString) is { } savedList) MakeWordTable(savedList);
        if (WebDefine.URL_FROM_FTP == "") return;
        var request = new JsonObject
        {
            ["type"] = "RequestWordfilterGetBundleInfo", ["appId"] = BuildInfo.GetPackageName(), ["game"] = "Plumefrolic",
            ["revision"] = list == "" ? 0 : Settings.Current.GetInt(RevisionKey),
        };
        Task<string> answer = DeliveryClient.PostJson(WebDefine.CUR_URL + "gateway.php", request.ToJsonString());
        CEngine.Instance?.StartRoutine(DeliveryClient.WaitForResult(answer, text => ApplyUpdate(BannedWordFile.Read(text))));
    }

    void ApplyUpdate(BannedWordFile? update)
    {
        bool isIncremental = update is { resultType: 0 } && list != "";
        if (isIncremental && update!.Changes is { Length: > 0 } changes) SaveList(list.TrimEnd() + "\n" + changes, update.revision);
        else if (!isIncremental && update is { url.Length: > 0, resultType: 0 or 1 })
            CEngine.Instance?.StartRoutine(DeliveryClient.WaitForResult(DeliveryClient.GetBytes(update.url),
                packed => SaveList(update.Unpack(packed, ReadKey()), update.revision)));
    }

    static string ReadKey() => BinaryParser.StartLoadData<Secret>(KeyTable)[0].key;

    void SaveList(string text, int revision)
    {
        MakeWordTable(text);
        file!.Write(Encoding.UTF8.GetBytes(text));
        Settings.Current.Set(RevisionKey, revision);
    }

    void MakeWordTable(string text) => (list, table) = (text, new BannedWordTable(text));

    /// <param name="replace">Its first character replaces each letter of a banned word.</param>
    public string ApplyBannedWordsFilter(string sentence, string replace = "******") => table.ApplyFilter(sentence, replace[0]);
}
