using System.Diagnostics;
using Farshot.Desktop;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Engine.Hosting;
using Farshot.Engine.Storage;
using Farshot.Game;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Sharing;
using Farshot.Game.Config;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Debugging;

Options options;
try { options = Options.Parse(args); }
catch (ArgumentException error)
{
    NativeMessageBox.Tell(error.Message);
    return 2;
}

var data = options.Data is { } path ? new DataFolder(path) : DataFolder.OfUser("Farshot");
using var claim = SecondInstance.Claim(data);
if (claim is null)
{
    SecondInstance.Tell(data.Path);
    return 3;
}
using LogFile log = new(data, TimeProvider.System, new ConsoleLog());
Log.Elsewhere = log;
if (data.FindProblem() is { } problem) log.Write(LogLevel.Warning, problem, null);
AppDomain.CurrentDomain.UnhandledException += (_, crash) => log.Write(LogLevel.Error, "A thread broke", crash.ExceptionObject as Exception);
Numbers.FollowLanguage();

while (true)
{
    try
    {
        Play();
        return 0;
    }
    catch (Exception error)
    {
        log.Write(LogLevel.Error, "The game broke", error);
        if (!CrashWindow.AsksForRetry(options, log, error)) return 1;
    }
}

void Play()
{
    using GameHost host = new(TimeProvider.System, log, options.Seed, data);
    host.Install(GameScope.Install, services =>
    {
        services.Add(new SystemLanguage(SystemLocale.Name));
        services.Add(new FolderOpener(static path => Process.Start(new ProcessStartInfo(path) { UseShellExecute = true })));
        services.Add(new PageOpener(static page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })));
        services.Add(new ClipboardWriter(DesktopWindow.Copy));
        if (options.IsDebug) services.Add(new AccessProcess.TestRun());
        if (options.Settings is { } mine) services.Add(scope => new SettingsFolders([.. ConfigInstaller.FindFolders(scope), mine]));
    });
    host.Services.Get<AdvertisementsManager>().ShowsPlacement = options.IsDebug;
    using DesktopWindow window = new(host, "Farshot", options.Size.Width, options.Size.Height);
    window.FitScreen(options.IsScaled);
    using WorldRenderer world = new(host);
    using CanvasOutput canvas = new(host, world);
    using var speakers = options.IsMuted ? null : AudioOutput.Open(host.Lifecycle);
    host.Mixer.Output = speakers;
    using GamepadMotors motors = new();
    host.Gamepads.Output = motors;
    window.Layers.AddRange([world.Draw, canvas.Draw]);
    host.Loop.Enter(() => host.Services.Get<AppLoader>().Run().Forget());
    window.Run();
}
