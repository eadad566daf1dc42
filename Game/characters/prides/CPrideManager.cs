using System.Text.Json.Nodes;

namespace Q4;

/// <summary>
/// The golfers' trophies. The server counts the progress; the player chooses which golfer has which trophy, and other players can see it.
/// </summary>
public sealed class CPrideManager : Singleton<CPrideManager>
{
    const string OwnerKey = "pride-", PresentedKey = "prides-told";

    Dictionary<int, PrideInfoTable> _prideInfoTableMap = [];

    /// <summary>The number of choices that were sent to the server.</summary>
    int changeCount;

    /// <summary>Whether a round may have changed the progress.</summary>
    bool isStale = true;

    /// <summary>
    /// The ids of trophies that the player has already received. Without this, a server that can't store them would have them presented
    /// again and again.
    /// </summary>
    readonly HashSet<int> presentedIds = [];

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<PrideModel> PrideInfoList { get; private set; } = [];

    /// <summary>Trophies that were earned but haven't been presented yet.</summary>
    public IReadOnlyList<PrideModel> NewPrideInfoList { get; private set; } = [];

    public IReadOnlyDictionary<eCHAR_TYPE, PridePositionTable> PridePositionMap { get; private set; } =
        new Dictionary<eCHAR_TYPE, PridePositionTable>();

    /// <summary>The trophy beside the current golfer. It is destroyed with the scene.</summary>
    public CPrideObject? CurrentMyPrideObject { get => field == null ? null : field; private set; }

    public void Parse()
    {
        List<PrideInfoTable> rows = BinaryParser.StartLoadData<PrideInfoTable>("PRIDE_TABLE_data");
        _prideInfoTableMap = rows.ToDictionary(static row => row.id);
        PrideInfoList = [.. rows.Select(static row => new PrideModel(row.id))];
        PridePositionMap = BinaryParser.StartLoadData<PridePositionTable>("PRIDE_POSITION_TABLE_data")
            .ToDictionary(static row => row.characterType);
    }

    /// <summary>Called because another player may log in.</summary>
    public void ResetMemoryData()
    {
        isStale = true;
        presentedIds.Clear();
        (PrideInfoList, NewPrideInfoList) = ([.. PrideInfoList.Select(static pride => new PrideModel(pride.id))], []);
    }

    public PrideInfoTable? GetPrideInfoTable(int id) => _prideInfoTableMap.GetValueOrDefault(id);

    public PrideModel? GetPrideModel(eCHAR_TYPE owner) =>
        owner == eCHAR_TYPE.NONE ? null : PrideInfoList.FirstOrDefault(pride => pride.owner == owner);

    /// <summary>Called when a round is over.</summary>
    public void MarkStale() => isStale = true;

    /// <summary>Requests the progress from the server if it may have changed.</summary>
    public void RequestProgress()
    {
        if (!isStale || !Network.IsConnectToGameServer()) return;
        isStale = false;
        (IReadOnlyList<PrideModel> requestedPrides, int changeCountBefore) = (PrideInfoList, changeCount);
        Web.GAME_REQ_PRIDES(answer =>
        {
            if (PrideInfoList != requestedPrides) return; // the answer belongs to a previous player
            if (changeCount == changeCountBefore) ApplyAnswer(answer);
            else MarkStale(); // the player has changed something meanwhile; the next visit asks again
        });
    }

    public void ApplyAnswer(JsonNode? answer)
    {
        if (answer is not JsonObject || answer["prides"] is not JsonArray prides)
        {
            MarkStale(); // the next visit asks again
            return;
        }
        foreach (JsonNode? prideNode in prides)
        {
            if (PrideInfoList.FirstOrDefault(pride => pride.id == (int?)prideNode?["id"]) is not { } pride) continue;
            int goal = GetPrideInfoTable(pride.id)!.maxProgress;
            pride.currentProgress = Math.Min((int)prideNode!["progress"]!, goal);
            pride.isCompleted = pride.currentProgress >= goal;
            pride.owner = (eCHAR_TYPE)(int)prideNode["owner"]!;
        }
        string[] presentedOnServer = $"{answer["told"]}".Split(',');
        NewPrideInfoList =
            [.. PrideInfoList.Where(pride => pride.isCompleted && !presentedIds.Contains(pride.id)
                && !presentedOnServer.Contains($"{pride.id}"))];
        Changes.Mark();
        LobbyStage.Current?.RefreshPride();
        (CSceneMgr.Instance.CurrentScene as SceneDemo)?.QueueTrophyCheck();
    }

    /// <summary>Shows the trophies in the lobby and presents new ones, unless something else is open.</summary>
    public void PresentNewTrophies()
    {
        if (DeferredNotifications.MustWait || Windows.CurrentMenu != eMENU_MODE.LOBBY || LobbyStage.Current is not { } stage) return;
        stage.ShowPride();
        if (NewPrideInfoList.Count > 0) Windows.ShowPridePopup();
    }

    /// <summary>Marks trophies as presented. New ones may have been added meanwhile.</summary>
    public void MarkPresented(IReadOnlyList<PrideModel> presentedPrides)
    {
        NewPrideInfoList = [.. NewPrideInfoList.Except(presentedPrides)];
        presentedIds.UnionWith(presentedPrides.Select(static pride => pride.id));
        SaveChanges(new()
        {
            [PresentedKey] = string.Join(',', PrideInfoList.Where(static pride => pride.isCompleted)
                .Except(NewPrideInfoList).Select(static pride => pride.id))
        });
    }

    /// <summary>
    /// Gives an earned trophy to a golfer in exchange for the golfer's old one. If the golfer already has it, it is removed.
    /// </summary>
    public void AssignTrophy(PrideModel pride, eCHAR_TYPE golfer)
    {
        if (!pride.isCompleted) return;
        eCHAR_TYPE owner = pride.owner == golfer ? eCHAR_TYPE.NONE : golfer;
        Dictionary<string, string> changes = [];
        foreach (PrideModel other in PrideInfoList.Where(other => other == pride || other.owner == golfer))
        {
            other.owner = other == pride ? owner : eCHAR_TYPE.NONE;
            changes[$"{OwnerKey}{other.id}"] = other.owner == eCHAR_TYPE.NONE ? "" : $"{other.owner}";
        }
        Changes.Mark();
        SaveChanges(changes);
    }

    /// <summary>Saves changes on the server. If that fails, they are no longer shown.</summary>
    void SaveChanges(Dictionary<string, string> changes)
    {
        changeCount++;
        DataStore.set(changes, result =>
        {
            if (result.isSuccess) return;
            MarkStale();
            RequestProgress();
        });
    }

    /// <param name="isMirrored">Whether it stands on the caddie's side.</param>
    public CPrideObject? GeneratePrideObject(int prideId, eCHAR_TYPE charType, bool isMirrored)
    {
        if (prideId == 0) return null;
        var pride = CPrideObject.Generate();
        pride.LoadObject(prideId, charType, isMirrored);
        if (pride.PrideModelObject is not null) return pride;
        pride.Object.Destroy();
        return null;
    }

    /// <summary>Shows a trophy beside a golfer. One that is there already stays.</summary>
    public CPrideObject? CreateMyPrideObject(int prideId, eCHAR_TYPE charType, bool isMirrored = false)
    {
        if (CurrentMyPrideObject is { } currentObject && currentObject.IsShowing(prideId, charType, isMirrored)) return currentObject;
        CurrentMyPrideObject?.Object.Destroy();
        return CurrentMyPrideObject = GeneratePrideObject(prideId, charType, isMirrored);
    }
}
