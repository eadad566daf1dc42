/*
 * Checks that gear, cards, caddies, consumables and lessons change the golfer's stats, clubs,
 * gauge and skills as they should. Most tests feed items into the managers as the server would,
 * refresh the golfer with SetAbility and compare a value before and after, or play a stroke or
 * load a hole and look at the rounding records. Several rewrite an ability obtained from
 * ItemManager, for instance its condition, effect or chance, to examine a rule without needing
 * matching gear. These objects and the managers are shared, so the order of changing, equipping
 * and playing matters.
 */
using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>What the player gives a golfer takes effect at the next shot: gear, lessons and company.</summary>
public sealed class GearInPlayTests : GolferTest
{
    /// <summary>
    /// First item numbers of two sets; EquipGear counts upwards from them.
    /// </summary>
    const int Sunflare = 410091, Skylark = 410071;

    /// <summary>
    /// Puts consecutive items on the golfer: 410091 and a count of 3 give 410091, 410092 and
    /// 410093, so ItemManager must know each of these numbers. An item's unique number equals its
    /// item number, which lets cards refer to it. SetAbility and Reset then make the new gear count
    /// in the current turn.
    /// </summary>
    static void EquipGear(int firstItemId, int count)
    {
        for (int i = 0; i < count; i++)
            InventoryManager.Instance.SetServerGearItem(new GEARITEM
            {
                itemUniqueId = firstItemId + i, itemId = firstItemId + i, equipCharSlot = (byte)Golfer.mCharType,
                totalAbt = [.. ItemManager.Instance.GetItem(firstItemId + i).gearInfo.GetStats().Select(stat => (short)stat)],
            }, isNew: false);
        Golfer.SetAbility();
        Golfer.Reset();
    }

    /// <summary>The server forgets it as well, because gear of another rank needs a new choice.</summary>
    [Fact]
    public void A_line_completed_by_special_gear_disappears_with_it()
    {
        const int Wildfeather = 411021, LineId = 7;
        // The character has to know the chosen line before the gear arrives, because the item is
        // asked below which line it belongs to.
        var character = new CHARACTER_INFO { slotIndex = (byte)Golfer.mCharType, specialGearGroupId = LineId };
        CharacterSlotManager.Instance.SetServerCreateCharInfo(character);
        EquipGear(Wildfeather, 1);
        // Single also guards the setup: it throws if the item is missing or present twice.
        ServerItemData specialItem = InventoryManager.Instance.GetHaveItemDic().Values.Single(item => item.table_idx == Wildfeather);
        Assert.Equal(LineId, specialItem.GetMySetGroupId(Golfer.mCharType));

        InventoryManager.Instance.RemoveItem(specialItem.server_idx);
        // Removing the item goes through the inventory, yet the choice is kept with the character,
        // so the one must inform the other.
        Assert.Equal(0, CharacterSlotManager.Instance.GetHaveCharacterSlot(Golfer.mCharType)!.specialGearGroupId);
    }

    /// <summary>A full set of Sunflare makes perfect shots worth more.</summary>
    [Fact]
    public void Good_gear_earns_bird_points()
    {
        // Nice shots are measured as well, to show that the set raises the points for perfect ones
        // alone.
        static (float Perfect, float Nice) GetPoints() =>
            (CGamePoint.GetGamePointValue(eSHOT_COMPENSATION.PERFECTSHOT), CGamePoint.GetGamePointValue(eSHOT_COMPENSATION.NICESHOT));

        (float perfect, float nice) = GetPoints();
        EquipGear(Sunflare, 7);
        Golfer.SetAbility();
        Assert.Equal((perfect + 2f, nice), GetPoints());
    }

    /// <summary>On some stages, the abilities of sets don't count. Then the icon beside the stats must disappear, too.</summary>
    [Fact]
    public void An_inactive_set_is_not_described()
    {
        const int Heron = 410051, HeronAbility = 330030101;
        AbilityData ability = ItemManager.Instance.GetGearSetAbilityData(HeronAbility)!;
        EquipGear(Heron, 3);
        Assert.True(Golfer.Abilities.IsAbilityShown(ability));
        // Taken while the set still counts. After the ban, the stat must be exactly 60 lower, so
        // gear that loses more than its set ability fails.
        int control = Golfer.GetPlayerStat(eABILITY_TYPE.CONTROL);
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new() { ruleType = eSPECIAL_RULE_CATEGORY.BAN_GEAR_SET });
        // The ban is added in the middle of play, so the stats have to be calculated again before
        // they are compared.
        Golfer.SetPlayerStat();
        Assert.Equal((control - 60, false), (Golfer.GetPlayerStat(eABILITY_TYPE.CONTROL), Golfer.Abilities.IsAbilityShown(ability)));
    }

    /// <summary>It is announced on the tee, but not if the luck failed.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lucky_gear_starts_a_hole_with_a_special_skill(bool isLucky)
    {
        const int Larkwing = 410101;
        AbilityData luckAbility = ItemManager.Instance.GetGearSetAbilityData(330080101)!;
        EquipGear(Larkwing, 3);
        // The value is the chance in percent: 100 makes the draw certain and 0 rules it out, so
        // neither case depends on a random number.
        luckAbility.value = isLucky ? 100f : 0f;
        // The luck belongs to the beginning of a hole, so gear put on during this one is tried on
        // the next.
        CEngine.Instance!.LoadHole(2);
        Pilot.WaitUntil("the next hole is shown", static () => Golfer.PlayerState == pv.PLAYERSTATE.PS_INTRO, 60f);
        WaitForRest();
        Pilot.WaitSeconds(0.2f);
        IEnumerable<string> announcements =
            UIWindowManager.Instance!.InGame!.UiAbilityEffect!.Object.GetAllInChildren<UIAbilityEffectSlot>()
            .Select(static line => line.m_sAbilityText.text);
        // Compares the complete list, so a second announcement or one after failed luck is an
        // error.
        Assert.Equal(isLucky ? [luckAbility.GetNameStr()] : [], announcements);
        IReadOnlyList<SKILL> foundSkills = RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills;
        Assert.Equal(isLucky ? 1 : 0, foundSkills.Count);
        // Passes on an empty list, so the count above is what decides the unlucky case.
        Assert.All(foundSkills, static skill => Assert.Contains(skill, CTerrain.Instance.GetHoleSkills()));
    }

    /// <summary>Otherwise, a player could leave and come back until the skill is the right one.</summary>
    [Fact]
    public void Luck_on_the_tee_is_saved_with_the_round()
    {
        const int Larkwing = 410101;
        EquipGear(Larkwing, 3);
        // A certain draw, since there must be a skill to look for in the saved round.
        ItemManager.Instance.GetGearSetAbilityData(330080101)!.value = 100f;
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING;
        CEngine.Instance!.LoadHole(2);
        Pilot.WaitUntil("the next hole is shown", static () => Golfer.PlayerState == pv.PLAYERSTATE.PS_INTRO, 60f);
        WaitForRest();
        SKILL foundSkill = Assert.Single(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        // Loads the round back from its save and compares that copy, because the records in memory
        // would hold the skill even if nothing had been saved.
        Assert.True(Q4.GAME.SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
        Assert.Equal([foundSkill], Q4.GAME.SingleRoundingSave.Instance.LoadedRound!.mMyInfo.mSpecialSkills);
    }

    /// <summary>Otherwise, a player with room for two skills could leave and come back for the second.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_resumed_hole_draws_its_luck_once(bool hasTriedBefore)
    {
        const int Larkwing = 410101;
        AbilityData luckAbility = ItemManager.Instance.GetGearSetAbilityData(330080101)!;
        luckAbility.value = 100f;
        luckAbility.m_eConditionList.Clear(); // works at every stroke
        // Room for a second skill is essential here: with one slot, a repeated draw could go
        // unnoticed because its skill would find no place.
        luckAbility.m_eEffectList.Add(eABILITY_EFFECT.ADDFIELDITEMSLOT);
        // Gear worn before the stroke has had its chance before the hole is resumed; gear put on
        // afterwards gets its first chance on resuming. Both orders must end with one skill.
        if (hasTriedBefore) EquipGear(Larkwing, 3);
        Swing();
        WaitForRest();
        if (!hasTriedBefore) EquipGear(Larkwing, 3);
        Golfer.ContinueHole(null);
        Golfer.SetState(pv.PLAYERSTATE.PS_INIT);
        // Aiming alone is not enough, as the golfer may still be resuming the hole in that state.
        Pilot.WaitUntil("the next stroke is aimed", static () => Golfer is { PlayerState: pv.PLAYERSTATE.PS_AIM } golfer
            && !golfer.IsContinue());
        Assert.Single(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>
    /// A lost ball brings the golfer back to the tee, which must not be mistaken for the start of a
    /// hole. The gear arrives after the start, and its luck is certain, so a skill in the list
    /// would mean that the start had been repeated.
    /// </summary>
    [Fact]
    public void A_ball_lost_from_the_tee_does_not_start_the_hole_again()
    {
        const int Larkwing = 410101;
        AbilityData luckAbility = ItemManager.Instance.GetGearSetAbilityData(330080101)!;
        EquipGear(Larkwing, 3);
        luckAbility.value = 100f;
        // Mirrors the cup at the tee: with the tee at 0 and the cup at 300, the target is at -300,
        // straight behind the golfer.
        Target.Instance!.SetPosition(Golfer.m_sBallSourcePosition * 2f - Cup); // out of bounds
        Swing();
        WaitForRest();
        // Confirms the situation first: the ball is lost and the next stroke is again a tee shot.
        // Otherwise, the empty list below would say nothing.
        Assert.Equal((true, true), (Golfer.Result.IsLost, Golfer.IsTShot()));
        Assert.Empty(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>
    /// The bonus for saved time is read as ALLSTAT although the ability's own effect is TIMESTAT.
    /// It has to exist after a quick stroke, or its absence on the next hole would be no proof that
    /// loading clears it.
    /// </summary>
    [Fact]
    public void Time_saved_on_one_hole_does_not_help_on_another()
    {
        AbilityData ability = ItemManager.Instance.GetGearSetAbilityData(330070101)!;
        ability.effect = eABILITY_EFFECT.TIMESTAT;
        // Called after the effect is changed and before the gear is put on, so that the ability is
        // set up with its new effect.
        ability.Init(ABILITY_SOURCE.GEAR_SET);
        EquipGear(Sunflare, 3);
        Swing();
        Golfer.Reset();
        Assert.True(Golfer.GetAbility(eABILITY_EFFECT.ALLSTAT) > 0f);
        CEngine.Instance!.LoadHole(2);
        Pilot.WaitUntil("the next hole is shown", static () => Golfer.PlayerState == pv.PLAYERSTATE.PS_INTRO, 60f);
        Assert.Equal(0f, Golfer.GetAbility(eABILITY_EFFECT.ALLSTAT));
    }

    /// <summary>In a match of pairs, the holes are recorded with the balls.</summary>
    [Theory]
    [InlineData(eGAME_RULE.MATCH)]
    [InlineData(eGAME_RULE.SWITCH_MATCH)]
    public void Losing_the_first_hole_helps_on_the_second(eGAME_RULE rule)
    {
        AbilityData ability = ItemManager.Instance.GetGearSetAbilityData(330070101)!;
        (ability.condition, ability.effect) = (eABILITY_CONDITION.MATCHLOSE, eABILITY_EFFECT.ALLSTAT);
        ability.Init(ABILITY_SOURCE.GEAR_SET);
        EquipGear(Sunflare, 3);
        RoomManager room = RoomManager.Instance;
        var lostHole = new Q4.GAME.Record { mHole = 1, mHoleResult = eRESULT.LOSE };
        // In a plain match, the lost hole is found in the player's own records.
        if (rule == eGAME_RULE.MATCH) room.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(lostHole);
        else
        {
            // Here the result is stored with the party instead. The player must be a member and
            // the records must be initialised before the hole is pushed.
            var pair = new NetParty(0);
            pair.AddMember(room.m_tMyPlayer);
            pair.InitRecord(2);
            pair.PushHoleRecord(0, lostHole);
        }
        (room.m_GameRuleType, CEngine.Instance!.m_nRoundingIndex) = (rule, 2);
        // The room now stands at the second hole with the first one lost, which is when MATCHLOSE
        // has to apply.
        Assert.True(Golfer.GetAbility(eABILITY_EFFECT.ALLSTAT) > 0f);
    }

    /// <summary>A golfer with room for two skills may find a black hole in addition to the one in the box.</summary>
    [Fact]
    public void A_find_may_include_a_black_hole()
    {
        const int Larkwing = 410101;
        AbilityData luckAbility = ItemManager.Instance.GetGearSetAbilityData(330080101)!;
        (luckAbility.condition, luckAbility.value) = (eABILITY_CONDITION.GETFIELDITEM, 100f);
        // The second slot is needed because the box's skill already takes the first one.
        luckAbility.m_eEffectList.AddRange([eABILITY_EFFECT.GETBLACKHOLE, eABILITY_EFFECT.ADDFIELDITEMSLOT]);
        EquipGear(Larkwing, 3);
        // Hands over the find directly, without a box or a stroke. The box's skill comes first in
        // the list, then the one added by the ability.
        Assert.Equal(0, Golfer.GetSpecialSkill(SKILL.TORNADO, thishole: true));
        Assert.Equal([SKILL.TORNADO, SKILL.BLACKHOLE], RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>A second line costs nothing, and there is no third. Luck also works where chalk is lent.</summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH, 9)]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING, 10)]
    public void Lucky_chalk_draws_two_lines(eSINGLE_GAME_MODE mode, int remainingCount)
    {
        const int Glowworm = 410061;
        const long LuckAbility = 330040102;
        EquipGear(Glowworm, 7);
        // A certain draw, so the second line is free in each run.
        ItemManager.Instance.GetGearSetAbilityData(LuckAbility)!.value = 100f;
        RoomManager.Instance.SingleGameMode = mode;
        SpendItemData chalk = ItemManager.Instance.GetSpendItem(eSPEND_TYPE.PUTTINGGUIDE)!;
        InventoryManager.Instance.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = 1, spendId = chalk.table_idx, spendCnt = 10 },
            isNew: false, isAdd: false);
        PlaceBall(3f);
        UISpendItem itemBar = UIWindowManager.Instance!.InGame!.GetGameUI<UISpendItem>()!;
        // The first pass draws a line: one piece of ten is spent where chalk is not lent, but the
        // chalk is not yet marked as in use, and the button offers the second line for free. The
        // second pass leaves the count at 9, marks the chalk as used up for this turn and shows x9
        // again. With lent chalk, the count stays at 10 and the button says free both times.
        foreach ((bool isInUse, string price) in ((bool, string)[])[(false, CTextData.GetText("HUD_FREE")),
            (true, remainingCount == 9 ? "x9" : CTextData.GetText("HUD_FREE"))])
        {
            itemBar.UseSpendItem(chalk);
            Pilot.WaitSeconds(0.1f);
            Assert.Equal(
                (remainingCount, isInUse),
                (InventoryManager.Instance.GetHaveItemCountToScriptIdx(chalk.table_idx), Golfer.IsSpendItemInUse(chalk.type)));
            Assert.Equal(price, itemBar.m_sItemButtonList.Find(button => button.m_eSpendType == chalk.type)!.m_sItemCount.text);
        }
        // The lines belong to the current turn, so a reset has to remove them.
        Golfer.Reset();
        Assert.False(Golfer.HasPuttingGuide());
    }

    /// <summary>Help that a choice has triggered is announced like help at the beginning of the turn.</summary>
    [Fact]
    public void A_card_that_improves_chalk_is_announced_when_chalk_is_used()
    {
        // The card number also serves as its unique number.
        const int ChalkPocketCard = 440007;
        EquipGear(Skylark, 1);
        // The card names the club it sits in by unique number and type, so that club must have
        // been equipped first.
        InventoryManager.Instance.SetServerSkillCard(new SKILL_CARD
        {
            itemUniqueId = ChalkPocketCard, itemId = ChalkPocketCard, itemLevel = 1, equipGearType = eGEAR_TYPE.WOOD,
            equipGearUniqueId = Skylark,
        }, isNew: false);
        // EquipGear refreshed the golfer before the card existed, so the abilities have to be
        // gathered again.
        Golfer.SetAbility();
        PlaceBall(3f);
        UIAbilityEffect announcements = UIWindowManager.Instance!.InGame!.UiAbilityEffect!;
        // Nothing may be announced yet; the text found below then stems from using the chalk.
        Assert.False(announcements.IsActive);
        Golfer.SetSpendItem(ItemManager.Instance.GetSpendItem(eSPEND_TYPE.PUTTINGGUIDE)!);
        Pilot.WaitSeconds(0.2f);
        Assert.Equal([CTextData.GetText("CARD_CHALK_POCKET")],
            announcements.Object.GetAllInChildren<UIAbilityEffectSlot>().Select(static line => line.m_sAbilityText.text));
    }

    /// <summary>Such cards require a perfect shot of a certain shape, and the ball must still go where it was aimed.</summary>
    [Theory]
    [InlineData(440021, SKILL.HIGHSHOT, SKILL.ROCKETSHOT)]
    [InlineData(440022, SKILL.LOWSHOT, SKILL.BURSTBACKSPIN)]
    public void Some_cards_trigger_a_special_skill_by_themselves(int card, SKILL shape, SKILL specialSkill)
    {
        EquipGear(Skylark, 1);
        InventoryManager.Instance.SetServerSkillCard(new SKILL_CARD
        {
            itemUniqueId = card, itemId = card, itemLevel = 1, equipGearType = eGEAR_TYPE.WOOD, equipGearUniqueId = Skylark,
        }, isNew: false);
        Golfer.SetAbility();
        // Only the shape is selected here. The special skill seen after the swing must therefore
        // come from the card.
        Golfer.SetSkill(shape, observeshot: true);
        // Remembered after the shape is chosen, since what matters is that the special skill
        // doesn't move the target during the swing.
        Vector3 aimPosition = Target.AimPosition;
        Swing(eIMPACT_ZONE.PERFECT);
        Assert.True(Golfer.IsSkillUse(specialSkill));
        Assert.Equal(aimPosition, Target.AimPosition);
        WaitForRest();
        // A skill triggered by a card counts for this stroke and must not remain among the finds,
        // where it could be played later.
        Assert.Empty(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>Some gear helps at the first stroke and again wherever the ball lies well.</summary>
    [Fact]
    public void Gear_for_tee_and_fairway_works_on_both()
    {
        const int Larkwing = 410101;
        AbilityData ability = ItemManager.Instance.GetGearSetAbilityData(330080101)!;
        (ability.condition, ability.effect) = (eABILITY_CONDITION.HOLESTART_EDGE_FAIRWAY, eABILITY_EFFECT.BARSPEED);
        ability.Init(ABILITY_SOURCE.GEAR_SET);
        EquipGear(Larkwing, 3);
        // Changes the ground under the ball without moving it, because the condition is examined
        // when the ability is asked for. No refresh is needed between two lies.
        float GetBonus(eTERRAIN_TYPE lie)
        {
            Golfer.m_eBallTerrainType = lie;
            return Golfer.GetAbility(eABILITY_EFFECT.BARSPEED);
        }
        Assert.Equal(ability.value, GetBonus(eTERRAIN_TYPE.TEEINGGROUND));
        PlaceBall(150f);
        // The ball has left the tee by now. The bunker shows that the condition is really
        // examined: an ability that applied everywhere would pass the other two checks.
        Assert.Equal((ability.value, 0f), (GetBonus(eTERRAIN_TYPE.FAIRWAY), GetBonus(eTERRAIN_TYPE.BUNKER)));
    }

    /// <summary>
    /// The distance is taken with the full set already on, so the difference of 17 comes from using
    /// the tee and not from the clubs. A drive of 240 must become 257, compared to three decimals.
    /// </summary>
    [Fact]
    public void A_full_set_strengthens_a_tee()
    {
        EquipGear(Skylark, 7);
        float distance = Golfer.GetClubDist(eCLUB_TYPE.CT_1W);
        Golfer.SetSpendItem(ItemManager.Instance.GetSpendItem(eSPEND_TYPE.TEE)!);
        Assert.Equal(distance + 12f + 5f, Golfer.GetClubDist(eCLUB_TYPE.CT_1W), 3);
    }

    [Fact]
    public void Good_clubs_hit_farther_and_forgive_more()
    {
        // Moves the ball before the first measurement, so that the values with and without gear
        // are compared at the same lie.
        PlaceBall(150f);
        (float distance, float perfectHalfTime) = (Golfer.GetClubDist(eCLUB_TYPE.CT_1W),
            CGauge.Instance.GetImpactZoneHalfTime(eIMPACT_ZONE.PERFECT));
        EquipGear(Skylark, 3);
        // The broad range checks that the gain is noticeable but still plausible, without fixing
        // the exact stats of the items.
        Assert.InRange(Golfer.GetClubDist(eCLUB_TYPE.CT_1W), distance + 10f, distance + 60f);

        EquipGear(Sunflare, 7);
        Assert.Equal(12f, Golfer.GetAbility(eABILITY_EFFECT.PERFECTSHOTZONE));
        // The ability's number alone would not prove that the gauge uses it, so the zone itself is
        // measured, too. It must grow by more than a tenth.
        Assert.True(CGauge.Instance.GetImpactZoneHalfTime(eIMPACT_ZONE.PERFECT) > perfectHalfTime * 1.1f);
    }

    /// <summary>
    /// Two sources feed the same effect, and they must add up to 40. If one replaced the other or
    /// the larger one won, the sum would fall short. Both refer to the golfer by its slot number,
    /// and SetAbility gathers them afterwards.
    /// </summary>
    [Fact]
    public void A_golfers_skills_and_its_caddies_knowledge_help_in_the_rough()
    {
        const int GrassSenseSkill = 105;
        CharacterSlotManager slotManager = CharacterSlotManager.Instance;
        slotManager.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P03, equipCharSlot = (byte)Golfer.mCharType });
        slotManager.ApplySkillFromServer(
            new CHARACTER_SKILL_INFO { charIndex = (byte)Golfer.mCharType, groupId = GrassSenseSkill, level = 3 });
        Golfer.SetAbility();
        Assert.Equal(10f + 30f, Golfer.GetAbility(eABILITY_EFFECT.ROUGHPENALTY));
    }

    /// <summary>
    /// The power is read from the character's stats, not from the golfer, so no refresh is needed
    /// in between. The same item arrives twice, first with a minute left and then expired for a
    /// minute, which avoids waiting for real time to pass.
    /// </summary>
    [Fact]
    public void An_expired_breakfast_has_no_effect_in_later_rounds()
    {
        int GetPower() => CharacterSlotManager.Instance.GetCharacterStat(Golfer.mCharType)[(int)eABILITY_TYPE.POWER];
        int powerBefore = GetPower();
        void AddBreakfast(int minutes) => ItemManager.Instance.setServerRewardInfo(new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.BUFF, itemId = 480001,
            expirationTime = TimeManager.GetServerDBTimeStamp(TimeManager.Instance.GetCurrentTime().AddMinutes(minutes)),
        });
        AddBreakfast(minutes: 1);
        Assert.Equal(powerBefore + 100, GetPower());
        AddBreakfast(minutes: -1);
        // The expired item is cleared by this call, and the power must then be back at its initial
        // value, not 100 above it.
        PCIBuffManager.Instance.RemoveExpiredBuff(); // as when a round begins
        Assert.Equal(powerBefore, GetPower());
    }

    /// <summary>
    /// Loading reports success as a boolean, and both unknown numbers have to be refused. The ball
    /// must stay visible afterwards, so a failed load may not discard what was there before.
    /// </summary>
    [Fact]
    public void An_unknown_ball_keeps_the_current_one_in_play()
    {
        CBall ball = Golfer.m_CBall!;
        Assert.True(ball.LoadMesh(1) && ball.LoadTexture(4));
        Assert.False(ball.LoadMesh(99) || ball.LoadTexture(99));
        Assert.True(ball.LoadTexture(0), "The next golfer brings none, and still plays with the last one's.");
        Assert.True(ball.IsVisible);
    }

    /// <summary>Otherwise, it would come many strokes later, and nobody would know why.</summary>
    [Fact]
    public void A_skill_that_is_promised_for_the_next_turn_needs_room_then()
    {
        const long WindyPocketAbility = 354160101;
        // Occupies the only room, so the promise made next cannot be kept at the following turn.
        Golfer.GetSpecialSkill(SKILL.WORMHOLE, thishole: false);
        InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = WindyPocketAbility;
        Golfer.NextShot();
        // Makes room after the promise was due. If it were merely postponed, the next turn would
        // deliver the skill.
        Golfer.FoundSkills.RemoveSpecialSkill(normaluse: false, SKILL.COUNT);
        Golfer.NextShot();
        Assert.Empty(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        // The same promise with room available must work. Without this counter-check, an ability
        // that gives nothing at all would pass.
        InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = WindyPocketAbility;
        Golfer.NextShot();
        Assert.Equal([SKILL.TORNADO], RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
    }

    /// <summary>The computer makes good presses, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skill_earned_by_an_opponent_goes_to_nobody_else(bool isOwn)
    {
        // Both cases make the same perfect press and differ in whose stroke it is. The promise for
        // the next turn is kept in one shared field, which would credit the player if the owner of
        // the stroke were ignored.
        const int Larkwing = 410101;
        AbilityData luckAbility = ItemManager.Instance.GetGearSetAbilityData(330080101)!;
        (luckAbility.condition, luckAbility.effect, luckAbility.value) = (eABILITY_CONDITION.PERFECTSHOT, eABILITY_EFFECT.GETTORNADO, 100f);
        // Applies the new condition and effect before the gear that carries the ability is put on.
        luckAbility.Init(ABILITY_SOURCE.GEAR_SET);
        EquipGear(Larkwing, 3);
        (Golfer.m_bMyPlayer, RoomManager.Instance.m_tMyPlayer.aiPlayer) = (isOwn, !isOwn);
        Swing(eIMPACT_ZONE.PERFECT);
        // The field holds the number of the promised ability, and 0 means that nothing is
        // promised.
        Assert.Equal(isOwn ? luckAbility.idx : 0, InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx);
    }
}
