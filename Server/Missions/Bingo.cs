namespace Plumefrolic.Server;

/// <summary>
/// The three bingo cards after the journey. Each has sixteen squares, of which a wheel opens four at a time. Completed lines and cards give
/// rewards.
/// </summary>
sealed class Bingo(Prizes prizes) : IDeedCounter
{
    const byte WholeCard = 11;

    sealed record Square(int Id, Deed CountedDeed, int Goal, Payment Prize);

    sealed record Line(int[] Squares, Payment Prize);

    readonly Dictionary<int, Square> squares = TableRow.Read("BINGO_MISSION_TABLE")
        .Select(static row => new Square(row.Int("ID"), Deed.Of(row), row.Int("COUNT"), Prices.Reward(row, "REWARD_VALUE")))
        .ToDictionary(static square => square.Id);

    readonly Dictionary<(int Card, int Spin), int[]> spins = TableRow.Read("BINGO_ROULETTE_TABLE")
        .ToDictionary(static row => (row.Int("STAGE"), row.Int("ROULETTE_COUNT")), static row => row.Numbers("MISSION_ID"));

    readonly Dictionary<(int Card, byte Id), Line> lines = TableRow.Read("BINGO_REWARD_TABLE")
        .ToDictionary(static row => (row.Int("STAGE_GROUP"), (byte)row.Int("ID")),
            static row => new Line(row.Numbers("BINGO_CONDITION"), Prices.Reward(row, "REWARD_VALUE")));

    int[] OpenSquares(BingoSheet sheet) => spins.GetValueOrDefault((sheet.Card, sheet.Spins)) ?? [];

    static bool IsRunning(Account account) =>
        account.Get<JourneySheet>().State is eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO or eORB_JOURNEY_STATE.eORB_JOURNEY_DICE_FINISH;

    static BingoSheet GetSheet(Account account) =>
        IsRunning(account) ? account.Get<BingoSheet>() : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_ORB_STATE);

    public void Count(Player player, Deed deed)
    {
        if (!IsRunning(player.Account)) return;
        BingoSheet sheet = player.Account.Get<BingoSheet>();
        int[] openSquares = OpenSquares(sheet);
        for (int i = 0; i < openSquares.Length; i++)
        {
            (Square square, BINGO_MISSION_INFO state) = (squares[openSquares[i]], sheet.Squares[i]);
            if (square.CountedDeed != deed.Once || state.missionCount >= square.Goal) continue;
            state.missionCount = (int)Math.Min((long)state.missionCount + deed.Count, square.Goal);
            player.Account.All<BingoSheet>().Put(0, sheet);
            player.Tell(new sGAME_NOT_BINGO_MISSION_UPDATE { missionID = square.Id, missionCount = state.missionCount });
        }
    }

    public void GetInfo(Player player, sGAME_REQ_BINGO_MISSION_INFO request, sGAME_ANS_BINGO_MISSION_INFO answer)
    {
        BingoSheet sheet = player.Account.Get<BingoSheet>();
        (answer.bingoMissionFullInfo, answer.recvRewardInfo) = (sheet.Info, sheet.Lines);
    }

    /// <summary>Opens the next four squares when the previous ones have been paid.</summary>
    public void Spin(Player player, sGAME_REQ_BINGO_MISSION_ROULETTE request, sGAME_ANS_BINGO_MISSION_ROULETTE answer)
    {
        BingoSheet sheet = GetSheet(player.Account);
        if (sheet.Spins > 0 && !Array.TrueForAll(sheet.Squares, static square => square.isRewarded)
            || !spins.ContainsKey((sheet.Card, sheet.Spins + 1)))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_BINGO_ROULETTE_ROUND);
        player.Account.Change<BingoSheet>(card => (card.Spins, card.Squares) = (card.Spins + 1, [new(), new(), new(), new()]));
        answer.bingoMissionFullInfo = player.Account.Get<BingoSheet>().Info;
    }

    public void Reward(Player player, sGAME_REQ_BINGO_MISSION_COMPLETE request, sGAME_ANS_BINGO_MISSION_COMPLETE answer)
    {
        BingoSheet sheet = GetSheet(player.Account);
        int index = Array.IndexOf(OpenSquares(sheet), request.missionID);
        if (index < 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_MISSION_ID);
        Square square = squares[request.missionID];
        if (sheet.Squares[index].isRewarded) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (sheet.Squares[index].missionCount < square.Goal) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        player.Account.Change<BingoSheet>(card => card.Squares[index].isRewarded = true);
        answer.rewardItems = prizes.Pay(player, square.Prize);
    }

    bool IsDone(BingoSheet sheet, int square)
    {
        for (int spin = 1; spin < sheet.Spins; spin++)
            if (spins[(sheet.Card, spin)].Contains(square)) return true;
        int index = Array.IndexOf(OpenSquares(sheet), square);
        return index >= 0 && sheet.Squares[index].isRewarded;
    }

    /// <summary>Pays a line, or the whole card if all of its lines have been paid. Then the next card starts.</summary>
    public void Reward(Player player, sGAME_REQ_BINGO_COMPLETE request, sGAME_ANS_BINGO_COMPLETE answer)
    {
        BingoSheet sheet = GetSheet(player.Account);
        var id = (byte)request.rewardID;
        if (id != request.rewardID || !lines.TryGetValue((sheet.Card, id), out Line? line))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        if (sheet.Lines.Contains(id)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (id == WholeCard ? sheet.Lines.Count < WholeCard - 1 : !Array.TrueForAll(line.Squares, square => IsDone(sheet, square)))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_BINGO);
        if (id != WholeCard) player.Account.Change<BingoSheet>(card => card.Lines.Add(id));
        else if (lines.ContainsKey((sheet.Card + 1, id))) player.Account.All<BingoSheet>().Put(0, new BingoSheet { Card = sheet.Card + 1 });
        else player.Account.Change<JourneySheet>(static journey => journey.State = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO_FINISH);
        answer.rewardItems = prizes.Pay(player, line.Prize);
    }

    internal void FinishSquares(Account account, bool isPaid) => account.Change<BingoSheet>(card =>
    {
        int[] openSquares = OpenSquares(card);
        for (int i = 0; i < openSquares.Length; i++)
            (card.Squares[i].missionCount, card.Squares[i].isRewarded) = (squares[openSquares[i]].Goal, isPaid
                || card.Squares[i].isRewarded);
    });

    internal void SetCard(Account account, int card, int spins)
    {
        if (!lines.ContainsKey((card, WholeCard)) || spins != 0 && !this.spins.ContainsKey((card, spins)))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        account.All<BingoSheet>().Put(0, new BingoSheet { Card = card, Spins = spins });
        account.Change<JourneySheet>(static journey => journey.State = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO);
    }
}
