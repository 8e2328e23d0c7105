using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;

using GameHost host = new(TimeProvider.System, new ConsoleLog());
host.Install();
using DesktopWindow window = new(host, "Farshot");
using WorldRenderer world = new(host);
using CanvasOutput canvas = new(host, world);
window.Layers.AddRange([world.Draw, canvas.Draw]);
window.Run();
