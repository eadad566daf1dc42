/*
 * Lists the managers that DataLoadManager loads and discards together. LoadData runs the Load of
 * each step from first to last through Guard.Run, so that one failure doesn't stop the rest, and
 * ResetData runs each Discard in the same order. Building the list only wraps delegates: a step
 * asks for its manager's instance when its Load runs, not when the array is initialised. One entry
 * therefore covers both loading and discarding of a manager.
 */
using System.Collections.Immutable;
using static Plumefrolic.LoadStep;

namespace Plumefrolic;

/// <summary>
/// The managers that load tables, in order of dependency: items before the caddies and costumes that refer to them, texts last.
/// </summary>
static class LoadSteps
{
    /// <summary>
    /// The position in the array is the load order, so a manager whose parsing reads another's data
    /// has to stand after it: ItemManager is second, CCaddieData and CCostumeData are 25th and
    /// 26th. Entries without an argument, such as BannerManager and CGacha, still do their work,
    /// because Load fetches the instance before it calls the empty delegate. The lambdas take the
    /// manager as a parameter and capture nothing, so a load after ResetData uses whatever instance
    /// the singleton returns then, not one kept from the earlier load.
    /// </summary>
    public static readonly ImmutableArray<LoadStep> All =
    [
        Of<AssetBundleRealTimeChecker>(static manager => manager.Parse()),
        Of<ItemManager>(static manager => manager.Parse()),
        Of<InventoryManager>(static manager => manager.Parse()),
        Of<MaterialManager>(static manager => manager.Parse()),
        Of<CharacterSlotManager>(static manager => manager.Parse()),
        Of<MatchModeManager>(static manager => manager.Parse()),
        Of<SingleModeManager>(static manager => manager.Parse()),
        Of<EventModeManager>(static manager => manager.Parse()),
        Of<TeamMatchManager>(static manager => manager.Parse()),
        Of<AutoSimulationManager>(static manager => manager.Parse()),
        Of<PlayQuestManager>(static manager => manager.Parse()),
        Of<ShopEventManager>(static manager => manager.Init()),
        Of<TriModeManager>(static manager => manager.ParseData()),
        Of<ConditionPackageManager>(static manager => manager.Parse()),
        Of<ContinueLoginEventManager>(static manager => manager.ParseData()),
        Of<SwitchMatchManager>(static manager => manager.Parse()),
        Of<TrainingManager>(static manager => manager.Parse()),
        Of<MailManager>(static manager => manager.Parse()),
        Of<FriendManager>(static manager => manager.Parse()),
        Of<CharacterSkillManager>(static manager => manager.Parse()),
        Of<MinigameManager>(static manager => manager.Parse()),
        Of<CCompetitionManager>(static manager => manager.Parse()),
        Of<TourEntranceManager>(static manager => manager.Parse()),
        Of<OpenInvitationalManager>(static manager => manager.Parse()),
        Of<CCaddieData>(static manager => manager.Parse()),
        Of<CCostumeData>(static manager => manager.Parse()),
        Of<CaddieMissionManager>(static manager => manager.Parse()),
        Of<AINPCManager>(static manager => manager.Parse()),
        Of<CGlobalData>(static manager => manager.Parse()),
        Of<EventManager>(static manager => manager.Parse()),
        Of<DailyLoginRewardManager>(static manager => manager.Parse()),
        Of<MissionManager>(static manager => manager.Parse()),
        Of<StartQuestManager>(static manager => manager.Parse()),
        Of<WorkShopManager>(static manager => manager.Parse()),
        Of<CinematicMovieManager>(static manager => manager.Parse()),
        Of<CZoom>(static manager => manager.Parse()),
        Of<BannerManager>(),
        Of<EmoticonManager>(static manager => manager.Parse()),
        Of<CCaptureTiming>(static manager => manager.Parse()),
        Of<CCharacterPosition>(static manager => manager.Parse()),
        Of<CCharacterEmotion>(static manager => manager.Parse()),
        Of<InGameDataManager>(),
        Of<TimeManager>(static manager => manager.Parse()),
        Of<GameOptionManager>(static manager => manager.Parse()),
        Of<TimeEventManager>(static manager => manager.Parse()),
        Of<VexaSocialManager>(),
        Of<ClanManager>(static manager => manager.Parse()),
        Of<CPrideManager>(static manager => manager.Parse()),
        Of<TeamActivityManager>(static manager => manager.Parse()),
        Of<SoundVoiceAnimationData>(static manager => manager.Parse()),
        Of<CTextData>(static manager => manager.Parse()),
        Of<InGameTalkMgr>(static manager => manager.Parse()),
        Of<CGacha>(),
        Of<LearningModeManager>(static manager => manager.Parse()),
        Of<LobbyButtonManager>(static manager => manager.Parse()),
        Of<EpisodeManager>(static manager => manager.Parse()),
        Of<ClanWarManager>(static manager => manager.Parse()),
        Of<FriendlyMatchManager>(static manager => manager.Parse()),
    ];
}
