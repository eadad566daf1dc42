namespace Plumefrolic;

/// <content>Players who meet before a round, each with a driver in hand and a caddie beside.</content>
sealed partial class LobbyStage
{
    const float CaddieBesideGuest = 0.25f;

    const eMENU_MODE Meeting = eMENU_MODE.MATCH_MODE;

    /// <summary>How far from the middle the golfers of two pairs stand.</summary>
    static readonly float[] AcrossPairs = [-0.8f, -0.42f, 0.42f, 0.8f];

    /// <summary>How much nearer to the middle their caddies stand.</summary>
    const float CaddieInPair = 0.19f;

    /// <summary>The golfer who stands there beside the player's own.</summary>
    readonly List<SceneObject> guests = [];

    /// <summary>
    /// The left of two who meet. A tall golfer's face is as high as that of others: higher, its hair would be behind the menu's name,
    /// and lower, its legs behind the player's.
    /// </summary>
    public static LobbyStage OpenMeeting(PLAY_DECK_INFO deck)
    {
        Pose(deck, BelowTitle(SpotOf(deck.charType, Meeting, isAlone: false), deck.charType, share: 1f), CaddieIn(Meeting));
        return Greet(deck);
    }

    /// <summary>One of several, in the middle.</summary>
    public static LobbyStage OpenGuest(PLAY_DECK_INFO deck)
    {
        Pose(deck, SpotOf(deck.charType, Meeting) with { Across = 0f }, (CaddieBesideGuest, DistanceIn(Meeting)));
        return Greet(deck);
    }

    /// <summary>Who greets there with a driver in hand; null while it is one of the player's own golfers.</summary>
    PLAY_DECK_INFO? greeter;

    static LobbyStage Greet(PLAY_DECK_INFO deck)
    {
        LobbyStage stage = Current!;
        stage.greeter = deck;
        GiveDriver(stage.golfer!, deck);
        stage.ShowClub();
        return stage;
    }

    public void ShowClub() => golfer!.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR, crossfade: false, replay: true);

    /// <summary>The left of two answers the other's dare.</summary>
    public void Dare() => golfer!.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR, crossfade: false, replay: true);

    /// <summary>The right of two who meet; null when he goes.</summary>
    /// <param name="isFriend">He comes to play with the other, not against him.</param>
    public void ShowRival(PLAY_DECK_INFO? deck, bool isFriend = false)
    {
        SendGuestsAway();
        if (deck is null) return;
        AddGuest(deck, Places.GetOtherPlayerPosition(deck.charType, Meeting).X,
            isFriend ? PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR : PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02);
        AddCaddie(deck, CaddieIn(Meeting, isOther: true).Across);
    }

    void AddCaddie(PLAY_DECK_INFO deck, float across)
    {
        if (deck.caddie >= eCADDIE_TYPE.MAX) return;
        CPet caddie = CPetManager.GenerateOutGameMatchModePet(deck.caddie, bigPet: true);
        Clothe(caddie, deck);
        (caddie.Transform.Position, caddie.Transform.Rotation) = InRoom(across, DistanceIn(Meeting));
        guests.Add(caddie.Object);
    }

    /// <summary>Two pairs face each other, the player's own first, and dare each other.</summary>
    public void ShowPairs(IReadOnlyList<PLAY_DECK_INFO> decks)
    {
        SendGuestsAway();
        golfer!.SetActive(false);
        caddie?.SetActive(false);
        PutPrideAway();
        for (int i = 0; i < Math.Min(decks.Count, AcrossPairs.Length); i++)
        {
            CPlayerOutGame guest = AddGuest(decks[i], AcrossPairs[i],
                AcrossPairs[i] < 0f ? PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR : PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02);
            if (i == 0) PlacePrideBeside(guest, decks[i].charType);
            AddCaddie(decks[i], AcrossPairs[i] - MathF.CopySign(CaddieInPair, AcrossPairs[i]));
        }
    }

    void SendGuestsAway()
    {
        foreach (SceneObject guest in guests) guest.Destroy();
        guests.Clear();
    }

    CPlayerOutGame AddGuest(PLAY_DECK_INFO deck, float across, PLAYERANIMATION greeting)
    {
        CPlayerOutGame guest = CPlayerManager.GenerateDummyPlayer(deck, floor: null, eAnimatorType.OUT_GAME);
        (guest.Transform.Position, guest.Transform.Rotation) = InRoom(across, DistanceIn(Meeting));
        GiveDriver(guest, deck);
        guest.PlayAnimation(greeting, crossfade: false, replay: true);
        guests.Add(guest.Object);
        return guest;
    }

    /// <summary>The club that somebody plays with, and the glow that it has earned.</summary>
    public static void GiveDriver(CPlayerOutGame golfer, PLAY_DECK_INFO deck)
    {
        PLAY_DECK_EQUIP_GEAR_INFO wood = deck.eqGearsInfo[0];
        ItemManager items = Items;
        ItemData item = wood.itemId == 0 ? ItemData.NULL : items.GetItem(wood.itemId);
        golfer.LoadClub(item.ResourceID, item.ColorID, items.GetEffectType(item.ResourceID),
            items.GetEffectLevel((int)item.rank, wood.enchantCount));
        golfer.HideAllClubs();
        golfer.RefreshClubHand(eCLUB_GROUP.CG_DRIVER, lefthand: true);
    }
}
