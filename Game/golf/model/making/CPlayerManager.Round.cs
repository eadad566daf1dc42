using System.Numerics;

namespace Plumefrolic;

/// <content>Creates the golfers of a round.</content>
public static partial class CPlayerManager
{
    const string StagesName = "Players";

    /// <summary>The golfer whose model is used for this one, which may be unavailable or replaced by another.</summary>
    public static eCHAR_TYPE GetModelType(eCHAR_TYPE type)
    {
        CharacterSlotManager slots = Golfers;
        if (slots.GetSlotInfo(type) is null) type = slots.NextCharacterSlotFormal(type);
        if (type == eCHAR_TYPE.D02 && CEngine.Instance?.m_bUseD05 == true) return eCHAR_TYPE.D05;
        return type == eCHAR_TYPE.D03 && CEngine.Instance?.m_bUseD06 == true ? eCHAR_TYPE.D06 : type;
    }

    /// <summary>
    /// Creates the golfer for a participant's current character. All golfers of a participant, and the one ball they share, are below one
    /// object that survives scene changes.
    /// </summary>
    public static CPlayer GenerateInGamePlayer(NetPlayer player)
    {
        string loaded = $"GenerateInGamePlayer : {player.DisplayName}";
        CUtil.BeginLoadingTime(loaded);
        bool isMine = player is NetPlayerMy;
        bool isFriend = isMine && player.IsFriendChar();
        if (player.GetDeckInfo(player.CharType, isFriend) is not { } deck)
        {
            Assert.ASSERT(false, $"{player.Name} has no golfer {player.CharType}.");
            deck = new PLAY_DECK_INFO { charType = player.CharType };
        }
        SceneObject stage = FindStage(player.userVexaKey);
        SceneObject node = Below(stage, GetModelType(player.CharType).ToString());
        CPlayer golfer = Below(node, "PlayerInGame").Add<CPlayer>();
        golfer.LoadPlayer(eAnimatorType.IN_GAME, player.CharType, deck.GetEquipResourceID(), Vector3.Zero, Vector3.Zero,
            deck.GetEquipTextureID(), deck.GetEquipHairColorID());
        (golfer.mVexaID, golfer.m_sPlayerName) = (player.userVexaKey, player.DisplayName);
        (golfer.m_bMyPlayer, golfer.m_bFriendChar) = (isMine, isFriend);
        if (isMine && !isFriend) golfer.SetCostumeAniSetMyPlayer();
        else golfer.SetCostumeAniSet(CCostumeData.Instance.GetCostumeThemeAniSetIdx(deck));
        golfer.SetAbility();
        Add(golfer, isFriend);
        golfer.LoadClubs(ClubsOf(deck, isMine && !isFriend));
        golfer.HideAllClubs();
        golfer.RefreshClubEffect(simpleview: true, transparency: 1f); // until its turn comes
        AddVisualComponents(golfer);
        golfer.Feet.SetCollider(MakeCollider(stage, "LeftCollider"), MakeCollider(stage, "RightCollider"));
        MakeCaddie(golfer, deck);
        golfer.ShowModel(isMine);
        golfer.m_CBall = stage.GetAllInChildren<CBall>(hidden: true).FirstOrDefault() ?? MakeBall(golfer, stage);
        CUtil.EndLoadingTime(loaded);
        return golfer;
    }

    /// <summary>Creates the golfer of a simulated match: it has stats and a ball, but is never visible.</summary>
    public static CPlayerTeamMatch GenerateTeamMatchInGamePlayer(NetPlayer player)
    {
        SceneObject stage = FindStage(player.userVexaKey);
        eCHAR_TYPE type = GetModelType(player.CharType);
        CPlayerTeamMatch golfer = Below(Below(stage, $"{type}"), "PlayerInGame").Add<CPlayerTeamMatch>();
        (golfer.mCharType, golfer.m_bMyPlayer) = (type, player is NetPlayerMy);
        (golfer.mVexaID, golfer.m_sPlayerName) = (player.userVexaKey, player.DisplayName);
        Add(golfer, isFriend: false);
        golfer.SetAbility();
        golfer.m_CBall = stage.GetAllInChildren<CBall>(hidden: true).FirstOrDefault() ?? MakeBall(golfer, stage);
        return golfer;
    }

    static SceneObject? FindStages() => SceneObject.Find("/" + StagesName);

    static SceneObject FindStage(long vexaKey)
    {
        if (FindStages() is not { } stages)
        {
            stages = new SceneObject(StagesName);
            DontDestroyOnLoadManager.DontDestroyOnLoad(stages);
        }
        string name = $"Player_{vexaKey}";
        return stages.Transform.Find(name)?.Object ?? Below(stages, name);
    }

    static SceneObject Below(SceneObject parent, string name)
    {
        var created = new SceneObject(name);
        created.Transform.SetParent(parent.Transform, keepWorld: false);
        return created;
    }

    /// <summary>Updates the golfer after the player has changed gear during a round.</summary>
    public static void RefreshGear(eCHAR_TYPE type)
    {
        if (MyPlayerInstance() is not { m_bFriendChar: false } golfer || golfer.mCharType != type) return;
        golfer.LoadClubs(ClubsOf(Golfers.MakeDeckInfo(type), isMine: true));
        golfer.SetAbility();
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM) golfer.Reset(); // otherwise the next shot does it
    }

    /// <summary>Upgraded clubs glow. A club lent by the league replaces the golfer's own.</summary>
    static IEnumerable<ClubObject> ClubsOf(PLAY_DECK_INFO deck, bool isMine)
    {
        ItemManager items = Items;
        Dictionary<ITEM_TYPE, short> models = deck.GetEquipResourceID();
        Dictionary<ITEM_TYPE, short> colors = deck.GetEquipTextureID();
        for (ITEM_TYPE club = ITEM_TYPE.WOOD; club <= ITEM_TYPE.PUTTER; club++)
        {
            if (isMine && LeagueGear.LookInPlay(deck.charType, club) is { } lent)
            {
                yield return new ClubObject((eCLUB_GROUP)club, lent.fashion_id, lent.color_id, items.GetEffectType(lent.fashion_id));
                continue;
            }
            PLAY_DECK_EQUIP_GEAR_INFO gear = deck.eqGearsInfo[club - ITEM_TYPE.WOOD];
            int glow = items.GetEffectLevel((int)items.GetItem(gear.itemId).rank, gear.enchantCount);
            yield return new ClubObject((eCLUB_GROUP)club, models[club], colors[club], items.GetEffectType(models[club]), glow);
        }
    }

    /// <summary>Adds what a model needs to fade, to stand on slopes and to cast its soft shadow.</summary>
    static void AddVisualComponents(CPlayer golfer)
    {
        SceneObject home = golfer.Transform.Parent!.Object;
        SetLayerRecursively(golfer.Transform, Layers.Number("Player"));
        if (golfer.m_sPlayerObject is not { } body) return;
        golfer.m_sPlayerShaderObject = body.Add<CPlayerShader>();
        golfer.m_sPlayerIKObject = body.Add<CPlayerIK>();
        golfer.m_sPlayerIKObject.m_pPlayer = golfer;
        golfer.m_sPlayerShadowObject = Below(home, "PlayerShadow").Add<CPlayerShadow>();
        golfer.m_sPlayerShadowObject.m_pPlayer = golfer;
    }

    /// <summary>Creates the caddie of a deck with its outfit; a golfer without a caddie gets a dummy.</summary>
    static void MakeCaddie(CPlayer golfer, PLAY_DECK_INFO deck)
    {
        CCaddieCostume? Worn(eCADDIE_COSTUME part) => CCaddieData.Instance.GetCaddieCostume(part, deck.caddieCostume[(int)part]);

        (CCaddieCostume? head, CCaddieCostume? body, CCaddieCostume? bag) =
            (Worn(eCADDIE_COSTUME.HEAD), Worn(eCADDIE_COSTUME.BODY), Worn(eCADDIE_COSTUME.BAG));
        CPetManager.GeneratePet(golfer, deck.caddie, body?.fashionid ?? 0, head?.fashionid ?? 0, bag?.fashionid ?? 0,
            body?.colorid ?? 0, head?.colorid ?? 0, bag?.colorid ?? 0);
    }

    static CPlayerCollider MakeCollider(SceneObject stage, string name) =>
        (stage.Transform.Find(name)?.Object ?? Below(stage, name)).GetOrAdd<CPlayerCollider>();

    static CBall MakeBall(CPlayer golfer, SceneObject stage)
    {
        CBall ball = CBall.GenerateBall(golfer);
        ball.Transform.SetParent(stage.Transform, keepWorld: false);
        return ball;
    }

    public static void SetLayerRecursively(Transform trans, int layer)
    {
        trans.Object.Layer = layer;
        foreach (Transform child in trans.Children) SetLayerRecursively(child, layer);
    }
}
