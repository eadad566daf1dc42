namespace Plumefrolic;

/// <content>The meeting of players before a round, each with a driver and a caddie.</content>
sealed partial class LobbyStage
{
    const float GuestCaddieViewX = 0.25f;

    const eMENU_MODE Meeting = eMENU_MODE.MATCH_MODE;

    /// <summary>The distance of the golfers of both pairs from the middle.</summary>
    static readonly float[] PairOffsets = [-0.8f, -0.42f, 0.42f, 0.8f];

    /// <summary>How much nearer to the middle their caddies stand.</summary>
    const float PairCaddieOffset = 0.19f;

    /// <summary>All golfers and caddies besides the player's own.</summary>
    readonly List<SceneObject> guests = [];

    /// <summary>
    /// Shows the left of two players. The camera adapts to tall golfers, whose hair would otherwise be behind the menu's title, and whose
    /// legs must not be behind the player's name.
    /// </summary>
    public static LobbyStage OpenMeeting(PLAY_DECK_INFO deck)
    {
        ShowPlayer(deck, RaiseTarget(GetSpot(deck.charType, Meeting, isAlone: false), deck.charType, factor: 1f), GetCaddiePlace(Meeting));
        return GreetWithDriver(deck);
    }

    /// <summary>Shows one of several players, in the middle.</summary>
    public static LobbyStage OpenGuest(PLAY_DECK_INFO deck)
    {
        ShowPlayer(deck, GetSpot(deck.charType, Meeting) with { ViewX = 0f }, (GuestCaddieViewX, GetCameraDistance(Meeting)));
        return GreetWithDriver(deck);
    }

    /// <summary>The player who is shown with a driver; null for one of the player's own golfers.</summary>
    PLAY_DECK_INFO? meetingPlayer;

    static LobbyStage GreetWithDriver(PLAY_DECK_INFO deck)
    {
        LobbyStage stage = Current!;
        stage.meetingPlayer = deck;
        GiveDriver(stage.golfer!, deck);
        stage.ShowClub();
        return stage;
    }

    public void ShowClub() => golfer!.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR, crossfade: false, replay: true);

    /// <summary>Lets the left golfer respond to the challenge.</summary>
    public void RespondToChallenge() =>
        golfer!.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR, crossfade: false, replay: true);

    /// <summary>Shows the right of two players; null to remove it.</summary>
    /// <param name="isFriend">Whether the two play together, not against each other.</param>
    public void ShowRival(PLAY_DECK_INFO? deck, bool isFriend = false)
    {
        RemoveGuests();
        if (deck is null) return;
        AddGuest(deck, Places.GetOtherPlayerPosition(deck.charType, Meeting).X,
            isFriend ? PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR : PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02);
        AddCaddie(deck, GetCaddiePlace(Meeting, isOtherPlayer: true).ViewX);
    }

    void AddCaddie(PLAY_DECK_INFO deck, float viewX)
    {
        if (deck.caddie >= eCADDIE_TYPE.MAX) return;
        CPet caddie = CPetManager.GenerateOutGameMatchModePet(deck.caddie, bigPet: true);
        ApplyClothes(caddie, deck);
        (caddie.Transform.Position, caddie.Transform.Rotation) = GetPlaceInView(viewX, GetCameraDistance(Meeting));
        guests.Add(caddie.Object);
    }

    /// <summary>Shows two pairs that challenge each other, the player's own pair first.</summary>
    public void ShowPairs(IReadOnlyList<PLAY_DECK_INFO> decks)
    {
        RemoveGuests();
        golfer!.SetActive(false);
        caddie?.SetActive(false);
        HidePride();
        for (int i = 0; i < Math.Min(decks.Count, PairOffsets.Length); i++)
        {
            CPlayerOutGame guest = AddGuest(decks[i], PairOffsets[i],
                PairOffsets[i] < 0f ? PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR : PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02);
            if (i == 0) PlacePrideBeside(guest, decks[i].charType);
            AddCaddie(decks[i], PairOffsets[i] - MathF.CopySign(PairCaddieOffset, PairOffsets[i]));
        }
    }

    void RemoveGuests()
    {
        foreach (SceneObject guest in guests) guest.Destroy();
        guests.Clear();
    }

    CPlayerOutGame AddGuest(PLAY_DECK_INFO deck, float viewX, PLAYERANIMATION greeting)
    {
        CPlayerOutGame guest = CPlayerManager.GenerateDummyPlayer(deck, parent: null, eAnimatorType.OUT_GAME);
        (guest.Transform.Position, guest.Transform.Rotation) = GetPlaceInView(viewX, GetCameraDistance(Meeting));
        GiveDriver(guest, deck);
        guest.PlayAnimation(greeting, crossfade: false, replay: true);
        guests.Add(guest.Object);
        return guest;
    }

    /// <summary>Gives a golfer its own driver, with the glow for its level.</summary>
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
