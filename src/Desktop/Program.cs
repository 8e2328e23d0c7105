using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;

using GameHost host = new(TimeProvider.System, new ConsoleLog());
host.Install();
using DesktopWindow window = new(host, "Farshot");
using WorldRenderer world = new(host);
window.Layers.Add(world.Draw);
window.Run();
