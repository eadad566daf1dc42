using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The game's own tables must load without errors, and everything they refer to must exist.</summary>
public sealed class GameDataTests : WorldTest
{
    static readonly eCHAR_TYPE[] Golfers = [.. Enumerable.Range(0, (int)eCHAR_TYPE.TYPE_COUNT).Select(type => (eCHAR_TYPE)type)];

    readonly List<string> logLines = [];

    public GameDataTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        Log.Written += CollectLine;
        DataLoadManager.Instance.LoadData();
    }

    public override void Dispose()
    {
        Log.Written -= CollectLine;
        base.Dispose();
    }

    void CollectLine(LogLevel level, string text) => logLines.Add($"{level}: {text}");

    [Fact]
    public void All_tables_exist_and_reload_only_after_a_reset()
    {
        CCaddieData caddies = CCaddieData.Instance;
        DataLoadManager.Instance.LoadData();
        Assert.Same(caddies, CCaddieData.Instance);

        DataLoadManager.Instance.ResetData();
        DataLoadManager.Instance.LoadData();
        Assert.NotSame(caddies, CCaddieData.Instance);
        Assert.Empty(logLines);
    }

    [Fact]
    public void Caddies_have_skills_steps_and_clothes()
    {
        CCaddieData data = CCaddieData.Instance;
        Assert.Equal((int)eCADDIE_TYPE.MAX, data.GetCaddieDic().Count);
        foreach (CCaddie caddie in data.GetCaddieDic().Values)
        {
            Assert.Equal(caddie.type, caddie.reftype);
            Assert.Equal(3, caddie.GetSkillSlotCount());
            Assert.NotNull(caddie.GetDefaultSkillData());
            Assert.All(data.GetCaddieSkillGroupList(caddie.type), group =>
                Assert.NotNull(data.GetCaddieSkillByGroup(group, 1, maxlevel: true)));
            Assert.Equal((1, 1), (data.GetCaddieEvolution(caddie.type, 0)!.evolutionLevel,
                data.GetCaddieEvolutionByRank(caddie.type, 1)!.evolutionRank));
            Assert.True(data.CheckLastRank(caddie.type, caddie.max_rank));
            Assert.Equal(caddie.max_rank, data.GetCaddieEvolutionCostumeList(caddie.type)!.Count);
            CCaddieCostume hat = data.GetCaddieEvolutionCostume(caddie.type, 5)!.GetCaddieCostumeData(eCADDIE_COSTUME.HEAD)!;
            Assert.Equal((caddie.type, ITEM_TYPE.HEAD), (hat.caddietype, ItemManager.Instance.GetItem(hat.idx).type));
        }
        CCaddieEvolution step = data.GetNextCaddieEvolutionByRank(eCADDIE_TYPE.P01, 1)!;
        Assert.False(step.CheckMissionComplete([100, 0]));
        Assert.True(step.CheckMissionComplete([100, 100, 100]));
    }

    /// <summary>The shelves of the Tinker Shed don't show their names.</summary>
    [Fact]
    public void Kits_plans_and_stones_have_distinct_pictures()
    {
        string[] pictures = [.. Enumerable.Range(420001, 15).Select(static id => ItemManager.Instance.GetItem(id).path)];
        Assert.Equal(pictures, pictures.Distinct());
    }

    /// <summary>Most fabrics share a picture, in the colour of their rank.</summary>
    [Fact]
    public void No_two_fabrics_look_alike()
    {
        (string, eITEM_RANK)[] looks =
            [.. Enumerable.Range(500001, 5).Select(static id => ItemManager.Instance.GetItem(id))
                .Select(static fabric => (fabric.path, fabric.rank))];
        Assert.Equal(looks, looks.Distinct());
    }

    /// <summary>The picture is shown when a card takes effect.</summary>
    [Fact]
    public void A_cards_effect_has_the_cards_picture()
    {
        foreach (int id in Enumerable.Range(440001, 28))
        {
            SkillCardData card = ItemManager.Instance.GetSkillCardData(id)!;
            Assert.Equal(ItemManager.Instance.GetItem(id).path,
                ItemManager.Instance.GetSkillCardEnchantData(card.enchantIndex, 1)!.img_icon);
        }
    }

    /// <summary>A line only fits the wind that it names, and the strongest one also fits everything above.</summary>
    [Fact]
    public void Caddies_warn_of_every_wind_above_their_first_warning()
    {
        int[] winds = [.. CCaddieData.Instance.GetCaddieAdviceList(eCADDIE_ADVICE_SITUATION.SHOT_ADDRESS)!
            .Select(static line => line.condition_wind).Where(static wind => wind > 0).Distinct().Order()];
        Assert.Equal(Enumerable.Range(winds[0], winds.Length), winds);
    }

    [Fact]
    public void Golfers_have_clothes_poses_and_places()
    {
        CCostumeData costumes = CCostumeData.Instance;
        foreach (eCHAR_TYPE golfer in Golfers)
        {
            for (FASHIONTYPE part = FASHIONTYPE.FT_BODY; part <= FASHIONTYPE.FT_BACK; part++)
            {
                ItemData item = ItemManager.Instance.GetItem(costumes.GetDefaultCostumeIdx(golfer, part));
                Assert.Equal((golfer, ITEM_TYPE.CLOTHES + (int)part), (item.characterlimit, item.type));
            }
            Assert.All(costumes.GetCostumeBookSetList().Where(set => set.character == golfer), set => Assert.Equal(4, set.Parts.Count()));
            EmotionPoses happy = CCharacterEmotion.Instance.GetEmotion(golfer)!.Happy;
            PLAYERANIMATION[] poses = [.. Enumerable.Range(0, 5).Select(_ => happy.TakeAnimation())];
            Assert.Equal(poses[0], poses[^1]);
            Assert.NotEqual(Vector3.Zero, CCharacterPosition.Instance.GetPosition(golfer, eMENU_MODE.COSTUME_BOOK));
        }
        Assert.Equal(50, CCharacterLevelData.Instance.GetCharacterMaxLevel());
    }

    /// <summary>The picture booth has no other club. A driver held like a putter would stick in the ground.</summary>
    [Fact]
    public void Poses_with_a_club_use_a_driver()
    {
        foreach (CharacterEmotion poses in Golfers.Select(static golfer => CCharacterEmotion.Instance.GetEmotion(golfer)!))
            Assert.All(poses.swingEmotion.Zip(poses.swingGear).Where(static pose => pose.Second),
                static pose => Assert.StartsWith("PA_DRIVER", $"{pose.First}"));
    }

    [Fact]
    public void Clothes_of_a_rank_and_of_a_set_have_bonuses()
    {
        CCostumeData costumes = CCostumeData.Instance;
        Assert.Equal(4, costumes.GetCurrentCostumeSetLevelInfo([5, 5, 5, 5])!.count);
        Assert.Equal((5, 3), (costumes.GetCurrentCostumeSetLevelInfo([5, 5, 4, 5])!.rank,
            costumes.GetCurrentCostumeSetLevelInfo([5, 5, 4, 5])!.count));
        Assert.Null(costumes.GetCurrentCostumeSetLevelInfo([6, 6, 4, 1]));

        CostumeBookSet set = costumes.GetCostumeBookSetList().First(set => set.theme_active);
        int[] setItems = [set.clothes_id, set.hair_id, set.face_id, set.bag_id];
        Assert.NotNull(costumes.GetCostumeThemeAniSet(costumes.GetCostumeThemeAniSetIdx(setItems)));
        Assert.Equal(-1, costumes.GetCostumeThemeAniSetIdx([setItems[0], setItems[1], 0, 0]));
    }

    /// <summary>
    /// When Bram arrives at a hole, he weighs the ball in his hand. With a complete outfit, he arrives with another movement, during which
    /// the ball would only stick to his hand.
    /// </summary>
    [Fact]
    public void An_outfits_movements_borrow_nothing_from_those_they_replace()
    {
        CharacterSlotManager slots = CharacterSlotManager.Instance;
        foreach (CostumeSetAnimation outfit in Enumerable.Range(1, 20)
            .Select(CCostumeData.Instance.GetCostumeThemeAniSet).OfType<CostumeSetAnimation>())
            foreach (eCHAR_TYPE golfer in Golfers)
                Assert.All(outfit.m_sAniList, movement => Assert.True(slots.GetCharacterNormalAnimation(golfer, movement).isNullOrEmpty
                    || !slots.GetCharacterThemeAnimation(golfer, movement, outfit.thema_index).isNullOrEmpty,
                    $"{golfer} {movement} {outfit.thema_index}"));
    }

    [Fact]
    public void The_costume_book_shows_waiting_rewards()
    {
        CCostumeData costumes = CCostumeData.Instance;
        Assert.False(costumes.IsReadyRewardAllCharacter());
        CostumeBookSet set = costumes.GetCostumeBookSetList()[0];
        costumes.SetServerCostumeBookUpdate(new sGAME_NOT_COSTUME_BOOK_UPDATE { updateBookList = [.. set.Parts] });
        Assert.True(costumes.IsReadyCostumeBookReward(set.character));
        Assert.True(costumes.IsReadyCostumeBookLevelup(set.character));

        costumes.SetServerCostumeBookReward(
            new sGAME_ANS_COSTUME_BOOK_COMPLETE { costumeBookCompleteGroup = [set.group_id, set.group_id] });
        costumes.SetServerCostumeBookCharacterLevel(set.character, 1);
        Assert.False(costumes.IsReadyRewardAllCharacter());
    }

    [Theory]
    [InlineData(eITEM_TYPE.PACKAGE, 496001)]
    [InlineData(eITEM_TYPE.PERIOD, 496201)]
    [InlineData(eITEM_TYPE.COIN, 0)]
    [InlineData(eITEM_TYPE.GRADEUP, 496101)]
    [InlineData(eITEM_TYPE.CADDIE, (int)eCADDIE_TYPE.P04)]
    [InlineData(eITEM_TYPE.EVENT_TICKET, 2)]
    [InlineData(eITEM_TYPE.COUPON, 1010)]
    public void Every_reward_has_a_name_and_a_picture(eITEM_TYPE type, int id)
    {
        Assert.NotEqual("", CUtil.GetItemName(type, id));
        Assert.NotEqual("", CUtil.GetItemDesc(type, id));
        Assert.NotEqual("", ManagedUpdateAssetsManager.Instance.GetFilePath(CUtil.GetRewardIconImageName(type, id, 0)));
    }

    [Theory]
    [InlineData(eITEM_TYPE.TICKET, 460003, 1, "Tailor Ticket")]
    [InlineData(eITEM_TYPE.TICKET, 460003, 2, "2 x Tailor Ticket")]
    [InlineData(eITEM_TYPE.GOLD, 0, 2000, "2,000 Gold")]
    [InlineData(eITEM_TYPE.CUPIN_KEY, 0, 3, "3 x Cup key")]
    public void Several_items_are_not_a_single_one(eITEM_TYPE type, int id, int count, string expected) =>
        Assert.Equal(expected, CUtil.GetItemName(type, id, count));

    [Fact]
    public void Skills_forbidden_in_a_round_are_never_found()
    {
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        { ruleType = eSPECIAL_RULE_CATEGORY.BAN_FIELD_SKILL, ruleInfoIndex = [(int)SKILL.BLACKHOLE] });
        CSkillData skills = CSkillData.Instance;
        Assert.Null(skills.GetRandomSpecialSkill([SKILL.BLACKHOLE], new Dictionary<SKILL, float>(), RandomSource.Shared));
        Assert.Equal(SKILL.TORNADO, skills.GetRandomSpecialSkill([SKILL.BLACKHOLE, SKILL.TORNADO],
            new Dictionary<SKILL, float> { [SKILL.BLACKHOLE] = 99f }, RandomSource.Shared)?.m_eSkill);
    }

    [Fact]
    public void Rewards_follow_their_pattern()
    {
        RandomSource.Shared = new RandomSource(7);
        List<RewardGroupData> rewards = GameReward.Instance.GetRandomRewardPattern(1, 11223);
        Assert.Equal((rewards[0].mType, rewards[2].mType), (rewards[1].mType, rewards[3].mType));
        Assert.Equal(3, rewards.DistinctBy(reward => (reward.mType, reward.mRewardID)).Count());
        Assert.Empty(GameReward.Instance.GetRandomRewardPattern(99, 11223));
        uint gold = 1u << ((int)eITEM_TYPE.GOLD & 31);
        Assert.Equal(eITEM_TYPE.GOLD, Assert.Single(GameReward.Instance.GetRewardActGroupDataList(1, gold, instanceFinish: false)).mType);
    }
}
