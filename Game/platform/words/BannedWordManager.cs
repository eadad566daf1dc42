using System.Text;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>
/// Masks banned words in names and messages. The newest list is fetched at every start. Until it arrives, or if the service can't be
/// reached, the last one is used.
/// </summary>
public sealed class BannedWordManager : Singleton<BannedWordManager>
{
    const string Revision = "wordRevision";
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
        if (file.Read(Encoding.UTF8.GetString) is { } kept) MakeWordTable(kept);
        if (WebDefine.URL_FROM_FTP == "") return;
        var question = new JsonObject
        {
            ["type"] = "RequestWordfilterGetBundleInfo", ["appId"] = BuildInfo.GetPackageName(), ["game"] = "Plumefrolic",
            ["revision"] = list == "" ? 0 : Settings.Current.GetInt(Revision),
        };
        Task<string> answer = DeliveryClient.Ask(WebDefine.CUR_URL + "gateway.php", question.ToJsonString());
        CEngine.Instance?.StartRoutine(DeliveryClient.Read(answer, text => Take(BannedWordFile.Read(text))));
    }

    void Take(BannedWordFile? news)
    {
        bool isMerge = news is { resultType: 0 } && list != "";
        if (isMerge && news!.Changes is { Length: > 0 } changes) Keep(list.TrimEnd() + "\n" + changes, news.revision);
        else if (!isMerge && news is { url.Length: > 0, resultType: 0 or 1 })
            CEngine.Instance?.StartRoutine(DeliveryClient.Read(DeliveryClient.GetBytes(news.url),
                packed => Keep(news.Unpack(packed, Key()), news.revision)));
    }

    static string Key() => BinaryParser.StartLoadData<Secret>(KeyTable)[0].key;

    void Keep(string text, int revision)
    {
        MakeWordTable(text);
        file!.Write(Encoding.UTF8.GetBytes(text));
        Settings.Current.Set(Revision, revision);
    }

    void MakeWordTable(string text) => (list, table) = (text, new BannedWordTable(text));

    /// <param name="replace">Its first character replaces each letter of a banned word.</param>
    public string ApplyBannedWordsFilter(string sentence, string replace = "******") => table.ApplyFilter(sentence, replace[0]);
}
