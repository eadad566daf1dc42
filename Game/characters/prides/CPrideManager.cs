using System.Text.Json.Nodes;

namespace Q4;

/// <summary>
/// The trophies that golfers are proud of. What they are for the server counts; beside whom each stands is the player's choice, which
/// others see.
/// </summary>
public sealed class CPrideManager : Singleton<CPrideManager>
{
    const string OwnerKey = "pride-", ToldKey = "prides-told";

    Dictionary<int, PrideInfoTable> _prideInfoTableMap = [];

    /// <summary>How often the player has decided something that the server keeps.</summary>
    int decisions;

    /// <summary>A round may have changed what is known.</summary>
    bool isOld = true;

    /// <summary>By their numbers. A server that can't write that down would have them handed over again and again.</summary>
    readonly HashSet<int> handedOver = [];

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<PrideModel> PrideInfoList { get; private set; } = [];

    /// <summary>Earned, and not handed over yet.</summary>
    public IReadOnlyList<PrideModel> NewPrideInfoList { get; private set; } = [];

    public IReadOnlyDictionary<eCHAR_TYPE, PridePositionTable> PridePositionMap { get; private set; } =
        new Dictionary<eCHAR_TYPE, PridePositionTable>();

    /// <summary>The trophy beside the golfer who is looked at; it goes with the scene.</summary>
    public CPrideObject? CurrentMyPrideObject { get => field == null ? null : field; private set; }

    public void Parse()
    {
        List<PrideInfoTable> rows = BinaryParser.StartLoadData<PrideInfoTable>("PRIDE_TABLE_data");
        _prideInfoTableMap = rows.ToDictionary(static row => row.id);
        PrideInfoList = [.. rows.Select(static row => new PrideModel(row.id))];
        PridePositionMap = BinaryParser.StartLoadData<PridePositionTable>("PRIDE_POSITION_TABLE_data")
            .ToDictionary(static row => row.characterType);
    }

    /// <summary>Somebody else may log in.</summary>
    public void ResetMemoryData()
    {
        isOld = true;
        handedOver.Clear();
        (PrideInfoList, NewPrideInfoList) = ([.. PrideInfoList.Select(static pride => new PrideModel(pride.id))], []);
    }

    public PrideInfoTable? GetPrideInfoTable(int id) => _prideInfoTableMap.GetValueOrDefault(id);

    public PrideModel? GetPrideModel(eCHAR_TYPE owner) =>
        owner == eCHAR_TYPE.NONE ? null : PrideInfoList.FirstOrDefault(pride => pride.owner == owner);

    /// <summary>A round is over.</summary>
    public void Forget() => isOld = true;

    /// <summary>Asks how far the player has come, if that may have changed.</summary>
    public void Ask()
    {
        if (!isOld || !Network.IsConnectToGameServer()) return;
        isOld = false;
        (IReadOnlyList<PrideModel> asked, int before) = (PrideInfoList, decisions);
        Web.GAME_REQ_PRIDES(answer =>
        {
            if (PrideInfoList != asked) return; // it is about somebody who has left
            if (decisions == before) Hear(answer);
            else Forget(); // the player was faster, and the next visit asks again
        });
    }

    public void Hear(JsonNode? answer)
    {
        if (answer is not JsonObject || answer["prides"] is not JsonArray prides)
        {
            Forget(); // the next visit asks again
            return;
        }
        foreach (JsonNode? told in prides)
        {
            if (PrideInfoList.FirstOrDefault(pride => pride.id == (int?)told?["id"]) is not { } known) continue;
            int goal = GetPrideInfoTable(known.id)!.maxProgress;
            known.currentProgress = Math.Min((int)told!["progress"]!, goal);
            known.isCompleted = known.currentProgress >= goal;
            known.owner = (eCHAR_TYPE)(int)told["owner"]!;
        }
        string[] seen = $"{answer["told"]}".Split(',');
        NewPrideInfoList =
            [.. PrideInfoList.Where(pride => pride.isCompleted && !handedOver.Contains(pride.id) && !seen.Contains($"{pride.id}"))];
        Changes.Mark();
        LobbyStage.Current?.RenewPride();
        (CSceneMgr.Instance.CurrentScene as SceneDemo)?.HearOfTrophies();
    }

    /// <summary>
    /// In the lobby, when nothing else is open: everything stands where it belongs, and new trophies are handed over one after the other.
    /// </summary>
    public void TellNews()
    {
        if (LateNews.Waits || Windows.CurrentMenu != eMENU_MODE.LOBBY || LobbyStage.Current is not { } stage) return;
        stage.ShowPride();
        if (NewPrideInfoList.Count > 0) Windows.ShowPridePopup();
    }

    /// <summary>The player has seen these. Others may have come to light meanwhile.</summary>
    public void EndNews(IReadOnlyList<PrideModel> seen)
    {
        NewPrideInfoList = [.. NewPrideInfoList.Except(seen)];
        handedOver.UnionWith(seen.Select(static pride => pride.id));
        Keep(new()
        {
            [ToldKey] = string.Join(',', PrideInfoList.Where(static pride => pride.isCompleted)
            .Except(NewPrideInfoList).Select(static pride => pride.id))
        });
    }

    /// <summary>
    /// An earned trophy goes to a golfer, who gives up the one that he had. From him who has it already it is taken away.
    /// </summary>
    public void PutUp(PrideModel pride, eCHAR_TYPE golfer)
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
        Keep(changes);
    }

    /// <summary>What wasn't kept isn't shown any longer.</summary>
    void Keep(Dictionary<string, string> changes)
    {
        decisions++;
        DataStore.set(changes, result =>
        {
            if (result.isSuccess) return;
            Forget();
            Ask();
        });
    }

    /// <param name="mirror">On the caddie's side.</param>
    public CPrideObject? GeneratePrideObject(int prideId, eCHAR_TYPE charType, bool mirror)
    {
        if (prideId == 0) return null;
        var pride = CPrideObject.Generate();
        pride.LoadObject(prideId, charType, mirror);
        if (pride.PrideModelObject is not null) return pride;
        pride.Object.Destroy();
        return null;
    }

    /// <summary>Shows a trophy beside a golfer. One that is there already stays.</summary>
    public CPrideObject? CreateMyPrideObject(int prideId, eCHAR_TYPE charType, bool mirror = false)
    {
        if (CurrentMyPrideObject is { } shown && shown.Shows(prideId, charType, mirror)) return shown;
        CurrentMyPrideObject?.Object.Destroy();
        return CurrentMyPrideObject = GeneratePrideObject(prideId, charType, mirror);
    }
}
