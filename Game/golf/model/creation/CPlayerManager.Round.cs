using System.Numerics;

namespace Plumefrolic;

/// <content>Creates the golfers of a round.</content>
public static partial class CPlayerManager
{
    const string PlayersRootName = "Players";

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
        string loadingName = $"GenerateInGamePlayer : {player.DisplayName}";
        CUtil.BeginLoadingTime(loadingName);
        bool isMine = player is NetPlayerMy;
        bool isFriend = isMine && player.IsFriendChar();
        if (player.GetDeckInfo(player.CharType, isFriend) is not { } deck)
        {
            Assert.ASSERT(false, $"{player.Name} has no golfer {player.CharType}.");
            deck = new PLAY_DECK_INFO { charType = player.CharType };
        }
        SceneObject playerRoot = GetPlayerRoot(player.userVexaKey);
        SceneObject node = CreateChild(playerRoot, GetModelType(player.CharType).ToString());
        CPlayer golfer = CreateChild(node, "PlayerInGame").Add<CPlayer>();
        golfer.LoadPlayer(eAnimatorType.IN_GAME, player.CharType, deck.GetEquipResourceID(), Vector3.Zero, Vector3.Zero,
            deck.GetEquipTextureID(), deck.GetEquipHairColorID());
        (golfer.mVexaID, golfer.m_sPlayerName) = (player.userVexaKey, player.DisplayName);
        (golfer.m_bMyPlayer, golfer.m_bFriendChar) = (isMine, isFriend);
        if (isMine && !isFriend) golfer.SetCostumeAniSetMyPlayer();
        else golfer.SetCostumeAniSet(Costumes.GetCostumeThemeAniSetIdx(deck));
        golfer.SetAbility();
        Add(golfer, isFriend);
        golfer.LoadClubs(GetClubs(deck, isMine && !isFriend));
        golfer.HideAllClubs();
        golfer.RefreshClubEffect(simpleview: true, transparency: 1f); // until its turn comes
        AddVisualComponents(golfer);
        golfer.Feet.SetCollider(GetOrCreateCollider(playerRoot, "LeftCollider"), GetOrCreateCollider(playerRoot, "RightCollider"));
        CreateCaddie(golfer, deck);
        golfer.ShowModel(isMine);
        golfer.m_CBall = playerRoot.GetAllInChildren<CBall>(includeHidden: true).FirstOrDefault() ?? CreateBall(golfer, playerRoot);
        CUtil.EndLoadingTime(loadingName);
        return golfer;
    }

    /// <summary>Creates the golfer of a simulated match: it has stats and a ball, but is never visible.</summary>
    public static CPlayerTeamMatch GenerateTeamMatchInGamePlayer(NetPlayer player)
    {
        SceneObject playerRoot = GetPlayerRoot(player.userVexaKey);
        eCHAR_TYPE type = GetModelType(player.CharType);
        CPlayerTeamMatch golfer = CreateChild(CreateChild(playerRoot, $"{type}"), "PlayerInGame").Add<CPlayerTeamMatch>();
        (golfer.mCharType, golfer.m_bMyPlayer) = (type, player is NetPlayerMy);
        (golfer.mVexaID, golfer.m_sPlayerName) = (player.userVexaKey, player.DisplayName);
        Add(golfer, isFriend: false);
        golfer.SetAbility();
        golfer.m_CBall = playerRoot.GetAllInChildren<CBall>(includeHidden: true).FirstOrDefault() ?? CreateBall(golfer, playerRoot);
        return golfer;
    }

    static SceneObject? FindPlayersRoot() => SceneObject.Find("/" + PlayersRootName);

    static SceneObject GetPlayerRoot(long vexaKey)
    {
        if (FindPlayersRoot() is not { } playersRoot)
        {
            playersRoot = new SceneObject(PlayersRootName);
            DontDestroyOnLoadManager.DontDestroyOnLoad(playersRoot);
        }
        string name = $"Player_{vexaKey}";
        return playersRoot.Transform.Find(name)?.Object ?? CreateChild(playersRoot, name);
    }

    static SceneObject CreateChild(SceneObject parent, string name)
    {
        var child = new SceneObject(name);
        child.Transform.SetParent(parent.Transform, keepWorld: false);
        return child;
    }

    /// <summary>Updates the golfer after the player has changed gear during a round.</summary>
    public static void RefreshGear(eCHAR_TYPE type)
    {
        if (MyPlayerInstance() is not { m_bFriendChar: false } golfer || golfer.mCharType != type) return;
        golfer.LoadClubs(GetClubs(Golfers.MakeDeckInfo(type), isMine: true));
        golfer.SetAbility();
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM) golfer.Reset(); // otherwise the next shot does it
    }

    /// <summary>Upgraded clubs glow. A club lent by the league replaces the golfer's own.</summary>
    static IEnumerable<ClubObject> GetClubs(PLAY_DECK_INFO deck, bool isMine)
    {
        ItemManager items = Items;
        Dictionary<ITEM_TYPE, short> models = deck.GetEquipResourceID();
        Dictionary<ITEM_TYPE, short> colors = deck.GetEquipTextureID();
        for (ITEM_TYPE club = ITEM_TYPE.WOOD; club <= ITEM_TYPE.PUTTER; club++)
        {
            if (isMine && LeagueGear.FindLookInPlay(deck.charType, club) is { } lentClub)
            {
                yield return new ClubObject((eCLUB_GROUP)club, lentClub.fashion_id, lentClub.color_id,
                    items.GetEffectType(lentClub.fashion_id));
                continue;
            }
            PLAY_DECK_EQUIP_GEAR_INFO gear = deck.eqGearsInfo[club - ITEM_TYPE.WOOD];
            int effectLevel = items.GetEffectLevel((int)items.GetItem(gear.itemId).rank, gear.enchantCount);
            yield return new ClubObject((eCLUB_GROUP)club, models[club], colors[club], items.GetEffectType(models[club]), effectLevel);
        }
    }

    /// <summary>Adds what a model needs to fade, to stand on slopes and to cast its soft shadow.</summary>
    static void AddVisualComponents(CPlayer golfer)
    {
        SceneObject golferRoot = golfer.Transform.Parent!.Object;
        SetLayerRecursively(golfer.Transform, Layers.Number("Player"));
        if (golfer.m_sPlayerObject is not { } body) return;
        golfer.m_sPlayerShaderObject = body.Add<CPlayerShader>();
        golfer.m_sPlayerIKObject = body.Add<CPlayerIK>();
        golfer.m_sPlayerIKObject.m_pPlayer = golfer;
        golfer.m_sPlayerShadowObject = CreateChild(golferRoot, "PlayerShadow").Add<CPlayerShadow>();
        golfer.m_sPlayerShadowObject.m_pPlayer = golfer;
    }

    /// <summary>Creates the caddie of a deck with its outfit; a golfer without a caddie gets a dummy.</summary>
    static void CreateCaddie(CPlayer golfer, PLAY_DECK_INFO deck)
    {
        CCaddieCostume? GetCostume(eCADDIE_COSTUME part) => CCaddieData.Instance.GetCaddieCostume(part, deck.caddieCostume[(int)part]);

        (CCaddieCostume? head, CCaddieCostume? body, CCaddieCostume? bag) =
            (GetCostume(eCADDIE_COSTUME.HEAD), GetCostume(eCADDIE_COSTUME.BODY), GetCostume(eCADDIE_COSTUME.BAG));
        CPetManager.GeneratePet(golfer, deck.caddie, body?.fashionid ?? 0, head?.fashionid ?? 0, bag?.fashionid ?? 0,
            body?.colorid ?? 0, head?.colorid ?? 0, bag?.colorid ?? 0);
    }

    static CPlayerCollider GetOrCreateCollider(SceneObject playerRoot, string name) =>
        (playerRoot.Transform.Find(name)?.Object ?? CreateChild(playerRoot, name)).GetOrAdd<CPlayerCollider>();

    static CBall CreateBall(CPlayer golfer, SceneObject playerRoot)
    {
        CBall ball = CBall.GenerateBall(golfer);
        ball.Transform.SetParent(playerRoot.Transform, keepWorld: false);
        return ball;
    }

    public static void SetLayerRecursively(Transform trans, int layer)
    {
        trans.Object.Layer = layer;
        foreach (Transform child in trans.Children) SetLayerRecursively(child, layer);
    }
}
