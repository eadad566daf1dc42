using System.Reflection;
using BenchmarkDotNet.Running;
using Plumefrolic.Benchmarks;

if (args is [ShotSurvey.Argument, var file, .. var scenes]) ShotSurvey.Run(file, string.Concat(scenes));
else if (args is [AutoPlaySurvey.Argument, .. var count])
    AutoPlaySurvey.Run(count is [var roundCount] ? int.Parse(roundCount) : AutoPlaySurvey.DefaultRounds);
else if (args is [TeamMatchSurvey.Argument, .. var matches])
    TeamMatchSurvey.Run(matches is [var holeCount] ? int.Parse(holeCount) : TeamMatchSurvey.DefaultHoles);
else if (args is [RoomSurvey.Argument, .. var rooms])
    await RoomSurvey.Run(rooms is [var roomCount] ? int.Parse(roomCount) : RoomSurvey.DefaultRooms);
else if (args is [MatchSearchSurvey.Argument])
{
    await MatchSearchSurvey.Run();
    await MatchCostSurvey.Run();
}
else if (args is [CrowdSurvey.Argument]) await CrowdSurvey.Measure();
else if (args is [CrowdSurvey.Argument, var port]) await CrowdSurvey.RunCrowd(port);
else if (args is [FloodSurvey.Argument]) FloodSurvey.Measure();
else if (args is [FloodSurvey.Argument, var web, var victim]) await FloodSurvey.Attack(web, victim);
else if (args is [StoreSurvey.Argument]) await StoreSurvey.Run();
else if (args is [ChatSurvey.Argument]) await ChatSurvey.Run();
else if (args is [WaitSurvey.Argument, .. var waitOptions]) WaitSurvey.Run(onlyTitle: waitOptions is ["title"]);
else if (args is [PictureSurvey.Argument]) PictureSurvey.Run();
else if (args is [LobbySurvey.Argument, .. var lobbyOptions])
    LobbySurvey.Run(lobbyOptions.FirstOrDefault("both"), drawsFrames: lobbyOptions is [_, "--window"]);
else if (args is [FrameSurvey.Argument, .. var frameOptions]) FrameSurvey.Run(drawsFrames: frameOptions is ["--window"]);
else if (args is not [ServerMemory.Argument, .. var memoryArguments])
    BenchmarkSwitcher.FromAssembly(Assembly.GetExecutingAssembly()).Run(args);
else if (memoryArguments is []) await ServerMemory.Measure();
else await ServerMemory.PlayWave(memoryArguments);
