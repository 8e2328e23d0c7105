#:project ../src/Game/Game.csproj
// Makes the table by which opponents find their launch angle: dotnet run art/trajectory.cs FOLDER
// Run it after a change of the flight or of the weapons' speed.
using Farshot.Game.Combat.Aiming;

BakedTrajectoryData.Bake(ShootingConstants.ShootingSpeed).SaveAsFile(Path.Combine(args[0], BakedTrajectory.DefaultFileName));
