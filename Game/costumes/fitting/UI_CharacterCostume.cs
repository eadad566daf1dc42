namespace Plumefrolic;

/// <summary>The fitting room: a golfer immediately tries on every piece that is clicked, and one button keeps the outfit.</summary>
public sealed class UI_CharacterCostume : UIMenuBase
{
    public UI_Costume m_CostumePanel;
    public GolferSwitch m_Switch;
    public Q4Text m_SetGradeText;

    /// <summary>Shown if the outfit has its own movements.</summary>
    public SceneObject m_aniOnObject;
    public Q4Text m_aniOnText;

    CostumeGradeSet? m_sCurCostumeSetLevelAbility;
    Routine? cameraRoutine;

    public override Metadata Bookmark => new() { { "selectTab", m_CostumePanel.CurrentTab } };

    static string SortOrderKey => $"UI_CharacterCostumeDesc_{Login.playerID}";

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Switch.NeighborRequested = direction =>
        {
            CostumeBadges.ClearNewMarks(Golfers.CurrentCharacter);
            CharacterSelectClose(GolferSwitch.GetNeighborInTeam(Golfers.CurrentCharacter, direction));
        };
        m_Switch.GolferPicked = golfer =>
        {
            if (golfer != Golfers.CurrentCharacter) CharacterSelectClose(golfer);
        };
        m_CostumePanel.Changed = ShowSet;
        m_CostumePanel.ShowsItemsForSale = true;
        m_CostumePanel.SetToggle(metadata.Get("selectTab", ITEM_TYPE.HAIR), Settings.Current.GetString(SortOrderKey) != $"{false}");
        CharacterSelectClose(Golfers.CurrentCharacter);
    }

    public void CharacterSelectClose(eCHAR_TYPE character)
    {
        Golfers.CurrentCharacter = character;
        LobbyStage.OpenRoom(character, eMENU_MODE.FITTINGROOM_CHARACTER).ShowPride();
        m_Switch.Show(character);
        m_CostumePanel.Open(new GolferWearer(character), COSTUME_LIST_MODE.COSTUME_ROOM_MODE);
    }

    /// <summary>Shows the effects of the whole outfit: a bonus for the pieces' ranks, and the movements of a complete set.</summary>
    void ShowSet()
    {
        TrialOutfit outfit = m_CostumePanel.Outfit;
        Span<byte> ranks = stackalloc byte[outfit.PartCount];
        Span<int> pieces = stackalloc int[outfit.PartCount];
        for (int part = 0; part < outfit.PartCount; part++)
            (ranks[part], pieces[part]) = ((byte)outfit.GetRank(part), outfit.GetVisibleItem(part).table_idx);
        CCostumeData costumes = CCostumeData.Instance;
        m_sCurCostumeSetLevelAbility = costumes.GetCurrentCostumeSetLevelInfo(ranks);
        m_SetGradeText.text = m_sCurCostumeSetLevelAbility is { } level
            ? $"{CTextData.GetText($"RANK_{level.rank}")} {level.count}" : CTextData.GetText("COSTUME_SET_LEVEL");

        int animationSetId = costumes.GetCostumeThemeAniSetIdx(pieces);
        m_aniOnObject.Active = animationSetId > 0;
        if (animationSetId > 0)
        {
            // a piece of the set; others may belong to another one
            int costumeId = Enumerable.Range(0, outfit.PartCount).Select(outfit.GetVisibleItem)
                .First(item => item.costume_set_id == animationSetId).table_idx;
            m_aniOnText.text =
                CTextData.GetTextFormat("COSTUME_SET_MOVES", CTextData.GetText(costumes.GetCostumeBookSet(costumeId)?.set_name ?? ""));
        }
    }

    public void OnClickSort() => Windows.ShowCostumeSort(m_CostumePanel.SortOrder, m_CostumePanel.SortType, Sort);

    public void Sort(bool isDescending, eCOSTUME_SORT sortType)
    {
        Settings.Current.Set(SortOrderKey, $"{isDescending}");
        m_CostumePanel.SortCostume(isDescending, sortType);
    }

    public void OnClickSetGradeInfo() => Windows.ShowCostumeGradeSetInfo(m_sCurCostumeSetLevelAbility);

    public void OnClickCostumeBook() => Windows.ChangeMenu(eMENU_MODE.COSTUME_BOOK);

    public void OnClickTailor() => Windows.ChangeMenu(eMENU_MODE.COSTUME_SHOP);

    public void JumpToZoomOutCharacterFront() => MoveCamera(isNear: false, angle: 0f);

    public void JumpToZoomInCharacterFront() => MoveCamera(isNear: true, angle: 0f);

    public void JumpToZoomInCharacterBack() => MoveCamera(isNear: true, angle: 180f);

    void MoveCamera(bool isNear, float angle)
    {
        cameraRoutine?.Stop();
        if (LobbyStage.Current is { } stage)
            cameraRoutine = StartRoutine(stage.MoveCamera(eMENU_MODE.FITTINGROOM_CHARACTER, isNear, angle));
    }

    public override bool OnTouchBackButton() => !m_CostumePanel.CloseOpenTool();

    public override void PreChangeMenu(Action changeAction) => m_CostumePanel.ConfirmLeave(changeAction);

    public override void OnExit()
    {
        CostumeBadges.ClearNewMarks(Golfers.CurrentCharacter);
        LobbyStage.Current?.ResetTryOn();
        base.OnExit();
    }
}
