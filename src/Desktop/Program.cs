using Farshot.Engine;
using Farshot.Engine.Desktop;

using GameHost host = new(TimeProvider.System, new ConsoleLog());
host.Install();
using DesktopWindow window = new(host, "Farshot");
window.Run();
