namespace Plumefrolic.Server;

/// <summary>Offers that are available for a limited time after the player has achieved something. Each is offered once.</summary>
sealed class ConditionOffers(TimeProvider clock) : IDeedCounter
{
    /// <summary>How often a player has done what an offer counts, by the id of the offer.</summary>
    sealed class Tally
    {
        public Dictionary<int, int> Counts { get; set; } = [];
    }

    /// <summary>The start date of an offer that is earned but hasn't been opened yet.</summary>
    static readonly DateTime NotOpened = new(2012, 1, 1);

    readonly Dictionary<int, TableRow> offers = TableRow.Read("CONDITION_PACKAGE_TABLE").ToDictionary(static row => row.Int("PACKAGE_ID"));

    /// <summary>The player's progress towards an offer. A new kind of condition only needs a line here.</summary>
    int GetProgress(Account account, TableRow offer) => offer.Text("CATEGORY") switch
    {
        "LEVEL" => account.All<CHARACTER_INFO>().Select(static golfer => golfer.level).DefaultIfEmpty().Max(),
        "GEAR_GET" => account.All<GEARITEM>().Select(static gear => (int)gear.itemRank).DefaultIfEmpty().Max(),
        "GEAR_ENCHANT_COUNT" => account.All<GEARITEM>().Where(gear => MatchesRank(offer, (eITEM_RANK)gear.itemRank))
            .Select(static gear => gear.enchantCount).DefaultIfEmpty().Max(),
        "GEAR_ENCHANT_MAX" =>
            account.All<GEARITEM>().Any(gear => MatchesRank(offer, (eITEM_RANK)gear.itemRank) && Goods.IsAtLastLevel(gear))
                ? offer.Int("VALUE") : 0,
        "GEAR_SET_COMPLETE" => account.All<GEARITEM>()
            .Where(gear => gear.equipCharSlot != SIZE_DEFINE.NOT_EQUIP && MatchesRank(offer, (eITEM_RANK)gear.itemRank))
            .GroupBy(gear => (gear.equipCharSlot,
                Goods.GetSets(gear.itemId, account.All<CHARACTER_INFO>()[gear.equipCharSlot]?.specialGearGroupId ?? 0).mainSetGroupId))
            .Where(static set => set.Key.Item2 > 0)
            .Select(static set => set.Count()).DefaultIfEmpty().Max(),
        "COSTUME_GET" => account.All<COSTUME>().Select(static costume => (int)costume.costumeRank).DefaultIfEmpty().Max(),
        "SINGLE_MODE_DIVION" => account.Get<LeagueRecord>().MaxDivision,
        "CADDIE_GET" => account.All<CADDIE_INFO>().Count,
        "MATCH_GRADE" => (int)account.Get<MatchStanding>().Info.allTimeBestGrade,
        "TEAMMATCH_GRADE" => TeamGrade.Of(account.Get<TeamStanding>().GetPoints(), account.Get<TeamStanding>().Info.rank).Number,
        "EVENT_MODE" => account.All<EVENT_MODE_FULL_INFO>()[offer.Int("TYPE")]?.clearedStage ?? 0,
        "COMEBACK_PACKAGE" => offer.Date("TYPE") is var day && Visits.PreviousVisit(account) is var last && last > DateTime.MinValue
            && last < day && day <= clock.Now
            ? offer.Int("VALUE") : 0,
        _ => account.Get<Tally>().Counts.GetValueOrDefault(offer.Int("PACKAGE_ID")),
    };

    /// <summary>
    /// Whether a deed counts for an offer, where only the server can count. Deeds and offers use the same names for game modes.
    /// </summary>
    static bool IsCounted(TableRow offer, Deed deed) => offer.Text("CATEGORY") switch
    {
        "SINGLE_PLAY_COUNT" or "MULTI_PLAY_COUNT" =>
            deed.Subtype == eMISSION_SUBTYPE.PLAY && offer.Text("TYPE").Split(' ').Contains($"{deed.Kind}"),
        "COSTUME_COMBINE_COUNT" =>
            deed.Kind == eMISSION_TYPE.CLOTH && Enum.TryParse($"{deed.Subtype}", out eITEM_RANK rank) && MatchesRank(offer, rank),
        "COMEBACK_PACKAGE" => deed.Kind == eMISSION_TYPE.CONNECTION,
        _ => false,
    };

    public void Count(Player player, Deed deed)
    {
        RecordSet<CONDITION_PACKAGE_INFO> earnedOffers = player.Account.All<CONDITION_PACKAGE_INFO>();
        foreach ((int id, TableRow offer) in offers)
        {
            if (earnedOffers[id] is not null || !IsCounted(offer, deed)) continue;
            player.Account.Change<Tally>(tally => tally.Counts[id] = tally.Counts.GetValueOrDefault(id) + deed.Count);
            if (GetProgress(player.Account, offer) is var progress && progress < offer.Int("VALUE")) continue;
            earnedOffers.Put(id, CreateUnopened(id, progress));
            player.Tell(new sGAME_NOT_CONDITION_PACKAGE_ACCOMPLISHED { conditionPackageInfo = earnedOffers[id]! });
        }
    }

    /// <summary>Whether the player has been shown an offer that they earned: it is open, or has been.</summary>
    public static bool IsAnnounced(CONDITION_PACKAGE_INFO offer) => offer.startDate.ToDateTime() != NotOpened;

    static CONDITION_PACKAGE_INFO CreateUnopened(int offer, int progress) =>
        new() { packageId = offer, conditionValue = progress, startDate = NotOpened.DBTIMESTAMP() };

    static bool MatchesRank(TableRow offer, eITEM_RANK rank) =>
        offer.Text("TYPE") is var ranks && (ranks is "" or nameof(eITEM_RANK.NONE) || ranks.Split(' ', ',').Contains($"{rank}"));

    public void List(Player player, sGAME_REQ_CONDITION_PACKAGE_INFO request, sGAME_ANS_CONDITION_PACKAGE_INFO answer) =>
        answer.conditionPackageInfos.AddRange(player.Account.All<CONDITION_PACKAGE_INFO>());

    /// <summary>
    /// A game reports that an offer is earned. If it isn't yet, the answer contains the player's progress, and nothing opens.
    /// </summary>
    public void ReportEarned(Player player, sGAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED request,
        sGAME_ANS_CONDITION_PACKAGE_ACCOMPLISHED answer)
    {
        TableRow offer = Find(request.packageId);
        RecordSet<CONDITION_PACKAGE_INFO> earnedOffers = player.Account.All<CONDITION_PACKAGE_INFO>();
        answer.conditionPackageInfo = earnedOffers[request.packageId]
            ?? CreateUnopened(request.packageId, GetProgress(player.Account, offer));
        if (answer.conditionPackageInfo.conditionValue >= offer.Int("VALUE"))
            earnedOffers.Put(request.packageId, answer.conditionPackageInfo);
    }

    public void Open(Player player, sGAME_REQ_CONDITION_PACKAGE_OPEN request, sGAME_ANS_CONDITION_PACKAGE_OPEN answer)
    {
        RecordSet<CONDITION_PACKAGE_INFO> earnedOffers = player.Account.All<CONDITION_PACKAGE_INFO>();
        if (earnedOffers[Find(request.packageId).Int("PACKAGE_ID")] is not { } offer)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CONDITION);
        if (IsAnnounced(offer)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_OPENED);
        offer.startDate = clock.Now.DBTIMESTAMP();
        earnedOffers.Put(offer.packageId, offer);
        answer.conditionPackageInfo = offer;
    }

    TableRow Find(int id) => offers.GetValueOrDefault(id) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_PACKAGE);

    /// <exception cref="Refusal">The offer isn't open for this player now.</exception>
    public void RequireOpen(Account account, int shopId)
    {
        TableRow? offer = offers.Values.FirstOrDefault(row => row.Int("SHOP_ID") == shopId);
        if (offer is null || account.All<CONDITION_PACKAGE_INFO>()[offer.Int("PACKAGE_ID")] is not { } earnedOffer
            || !IsAnnounced(earnedOffer) || clock.Now >= earnedOffer.startDate.ToDateTime().AddHours(offer.Int("LIMIT_TIME")))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
    }
}
