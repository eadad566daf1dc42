/*
 * Sets up a player's team and manages its golfers, leader, decks and level rewards. NameTeam comes
 * first: it stores the name and leader and adds the starting golfers, while later ones join
 * through the public AddGolfer, which also notifies the player. Golfers are kept under the number
 * of their eCHAR_TYPE, so a lookup by that number tells whether the player has one. RequireOwned
 * builds on this and guards the choice of leader and deck.
 */
namespace Plumefrolic.Server;

/// <summary>The player's team: its name, its golfers and its leader.</summary>
sealed class Characters(Levels levels, Rooms rooms)
{
    /// <summary>Names the team, which starts with four golfers. The name can't be changed.</summary>
    public void NameTeam(Player player, sGAME_REQ_CREATE_TEAM_NAME request, sGAME_ANS_CREATE_TEAM_NAME answer)
    {
        Account account = player.Account;
        string name = request.teamName.Text().Trim();
        if (account.Profile.TeamName != "") throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_EXIST_ID);
        // Mask returns a changed text if it finds a bad word, so a difference from the name means
        // that it is refused.
        if (name.Length is < NameRule.MinLength or > NameRule.MaxLength || !NameRule.IsPlain(name) || BadWords.Mask(name) != name)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_ID);
        if (HousePlayers.Find(name) is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_EXIST_TEAM_NAME);
        // The leader must be one of the golfers added below, or the team would be led by someone
        // it doesn't have.
        if (!GolferRoster.StartingGolfers.Contains(request.leaderCharIndex)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_OPEN_CHAR);

        account.Change<Profile>(profile => (profile.TeamName, profile.Leader) = (name, request.leaderCharIndex));
        foreach (eCHAR_TYPE golfer in GolferRoster.StartingGolfers) AddGolfer(account, golfer);
        answer.teamName.Put(name);
        answer.leaderCharIndex = request.leaderCharIndex;
    }

    /// <summary>
    /// Adds the record without a check or notice. The reward count starts at 1, so level 1 counts
    /// as claimed and the first reward is due at level 2.
    /// </summary>
    static CHARACTER_INFO AddGolfer(Account account, eCHAR_TYPE golfer)
    {
        var character = new CHARACTER_INFO { slotIndex = (byte)golfer, level = 1, rewardCnt = 1 };
        account.All<CHARACTER_INFO>().Put(character.slotIndex, character);
        return character;
    }

    /// <summary>Only confirms golfers that the player already has. Others join through the player's progress.</summary>
    public void ConfirmGolfer(Player player, sGAME_REQ_CREATE_CHAR request, sGAME_ANS_CREATE_CHAR answer)
    {
        if (player.Account.All<CHARACTER_INFO>()[request.slotIndex] is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_OPEN_CHAR);
        answer.slotIndex = request.slotIndex;
    }

    /// <summary>Adds a golfer to the team, if necessary.</summary>
    public static void AddGolfer(Player player, eCHAR_TYPE golfer)
    {
        // Makes repeated calls harmless: a golfer who is already there keeps their level, and the
        // player gets no second notice.
        if (player.Account.All<CHARACTER_INFO>()[(int)golfer] is not null) return;
        player.Tell(new sGAME_NOT_CREATE_CHAR { charInfo = AddGolfer(player.Account, golfer) });
        // A golfer's default costumes count as collected once the golfer has joined, so the
        // costume book has to be updated as well.
        player.Tell(ClothesBook.CreateNoticeFor(golfer));
    }

    public void List(Player player, sGAME_REQ_CHARLIST_INFO request, sGAME_ANS_CHARLIST_INFO answer)
    {
        RecordSet<CHARACTER_INFO> golfers = player.Account.All<CHARACTER_INFO>();
        answer.count = (byte)golfers.Count;
        // Golfers stand at the position of their slot, with placeholders between them. With
        // golfers 0 and 3, the count is 2, but positions 1 and 2 are placeholders.
        for (int slot = 0; slot < answer.charInfos.Length; slot++)
            answer.charInfos[slot] = golfers[slot] ?? new CHARACTER_INFO { slotIndex = SIZE_DEFINE.NOT_EQUIP };
        answer.charDeckInfos.AddRange(player.Account.All<CHAR_DECK_PACKET>());
        answer.charSkillInfos.AddRange(player.Account.All<CHARACTER_SKILL_INFO>());
    }

    public void ChangeLeader(Player player, sGAME_REQ_LEADER_CHAR_CHANGE request, sGAME_ANS_LEADER_CHAR_CHANGE answer)
    {
        RequireOwned(player.Account, [request.leaderCharIndex]);
        player.Account.Change<Profile>(profile => profile.Leader = request.leaderCharIndex);
        answer.leaderCharIndex = request.leaderCharIndex;
    }

    [RateLimited]
    public void ChooseDeck(Player player, sGAME_REQ_CHAR_DECK_CHANGE request, sGAME_ANS_CHAR_DECK_CHANGE answer)
    {
        if (request.deckType is <= eCHAR_DECK_TYPE.NONE or >= eCHAR_DECK_TYPE.MAX)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_TYPE);
        // Has to come before the copying below, as it limits the number of golfers.
        RequireOwned(player.Account, request.charDeck);
        var deck = new CHAR_DECK_PACKET { deckType = request.deckType };
        // Positions that the request leaves out stay NONE, so a short deck has a clear end.
        Array.Fill(deck.deckInfo, (byte)eCHAR_TYPE.NONE);
        for (int i = 0; i < request.charDeck.Count; i++) deck.deckInfo[i] = (byte)request.charDeck[i];
        // The deck type is the key, so there is one deck for each type.
        player.Account.All<CHAR_DECK_PACKET>().Put((long)deck.deckType, deck);
        (answer.deckType, answer.charDeck) = (request.deckType, request.charDeck);
        // The rooms get the account and not the deck, so the new deck must be stored by the time
        // this runs.
        player.Afterwards(() => rooms.ChangeDeck(player.Account));
    }

    /// <summary>Checks that a deck only contains the player's own golfers, each of them once.</summary>
    public static void RequireOwned(Account account, IReadOnlyCollection<eCHAR_TYPE> deck)
    {
        if (deck.Count is 0 or > SIZE_DEFINE.MAX_CHAR_DECK_COUNT) throw new Refusal(eNETWORK_ERROR_MSG.NERR_OVER_DECK_SIZE);
        // Distinct drops repeated golfers, so a deck of A, A and B has 2 against 3 and is refused.
        bool areOwned = deck.Distinct().Count() == deck.Count
            && deck.All(golfer => account.All<CHARACTER_INFO>()[(long)golfer] is not null);
        if (!areOwned) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE);
    }

    /// <summary>Claims the reward for a golfer's next level. Levels must be claimed in order.</summary>
    public void RewardLevel(Player player, sGAME_REQ_LEVELUP_REWARD request, sGAME_ANS_LEVELUP_REWARD answer)
    {
        RecordSet<CHARACTER_INFO> golfers = player.Account.All<CHARACTER_INFO>();
        golfers.Change(request.charSlot, golfer =>
        {
            // rewardCnt is the last level whose reward was claimed. At level 4 with a count of 2,
            // the next claims pay levels 3 and 4, and a further one is refused.
            if (golfer.rewardCnt >= golfer.level) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
            answer.rewardCnt = ++golfer.rewardCnt;
        });
        answer.charSlot = request.charSlot;
        // Uses the count that was raised above, which is the level being paid, so this must follow
        // the change.
        answer.itemInfo = Grant.Pay(player.Account, levels.GetReward((eCHAR_TYPE)request.charSlot, answer.rewardCnt));
    }
}
